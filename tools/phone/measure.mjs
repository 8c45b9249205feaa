// measure.mjs FOLDER STAGE...: what a frame of each stage costs the page's main thread, logic and drawing commands
// together, at full speed and with the processor slowed six times.
import {Browser, serve} from "./browser.mjs";

const Frames = 60, Rounds = 5;  // the best of some rounds: other programs disturb each
const Patience = 300;           // seconds
const [folder, ...stages] = process.argv.slice(2);
const address = await serve(folder);

/// Notes how long each frame keeps the main thread.
function watchFrames() {
    const ask = window.requestAnimationFrame.bind(window);
    window.frameTimes = [];
    window.requestAnimationFrame = frame => ask(time => {
        const start = performance.now();
        frame(time);
        window.frameTimes.push(performance.now() - start);
    });
}

async function costs(browser) {
    const rounds = [];
    for (let round = 0; round < Rounds; round++) {
        await browser.ask("void (frameTimes.length = 0)");
        await browser.waitUntil(`frameTimes.length >= ${Frames}`, Patience);
        const times = (await browser.ask("frameTimes")).sort((a, b) => a - b);
        rounds.push({median: times[Frames / 2], most: times[Math.floor(Frames * 0.95)]});
    }
    return rounds.reduce((best, round) => round.median < best.median ? round : best);
}

for (const stage of stages) {
    const browser = await Browser.open({width: 180, height: 320, scale: 1});  // pixels cost the GPU, not this thread
    await browser.prepare(watchFrames);
    await browser.show(`${address}/stage.html?${stage}`);
    await browser.waitUntil(`globalThis.frameTimes?.length >= ${Frames}`, Patience);
    for (const [rate, speed] of [[1, "full speed"], [6, "slowed six times"]]) {
        await browser.send("Emulation.setCPUThrottlingRate", {rate});
        const {median, most} = await costs(browser);
        console.log(`${stage}, ${speed}: ${median.toFixed(2)} ms a frame, 95 of 100 below ${most.toFixed(2)} ms`);
    }
    await browser.close();
}
