// measure.mjs FOLDER STAGE...: what each stage costs the page's main thread: how long the first picture takes on a
// processor four times as slow, what a frame costs at full speed and slowed six times, how often it calls the GPU, and
// what held up the longest frames. A stage's words are joined by "+": wave+14+auto
import {Browser, serve} from "./browser.mjs";

const Frames = 60, Rounds = 5;  // the best of some rounds: other programs disturb each
const Patience = 300;           // seconds
const [folder, ...stages] = process.argv.slice(2);
const address = await serve(folder);

/// Notes of each frame how long it keeps the main thread, how often it calls the GPU, and which of the calls that may
/// wait for an answer took how long.
function watchFrames() {
    const Slow = /^(get|check|link|compile|read|finish|texImage|texStorage|bufferData|clientWait)/;
    let calls = 0, waits = {};
    const gpu = WebGL2RenderingContext.prototype;
    for (const name of Object.getOwnPropertyNames(gpu)) {
        const call = Object.getOwnPropertyDescriptor(gpu, name).value;
        if (typeof call !== "function" || name === "constructor") continue;
        gpu[name] = Slow.test(name) ? function (...words) {
            const start = performance.now(), answer = call.apply(this, words);
            waits[name] = (waits[name] ?? 0) + performance.now() - start;
            calls++;
            return answer;
        } : function (...words) {
            calls++;
            return call.apply(this, words);
        };
    }
    const ask = window.requestAnimationFrame.bind(window);
    window.frames = [];
    window.requestAnimationFrame = frame => ask(time => {
        const start = performance.now();
        calls = 0;
        waits = {};
        frame(time);
        const end = performance.now();
        window.frames.push({time: end - start, end, calls, waits});
    });
}

const middle = numbers => numbers.sort((a, b) => a - b)[Math.floor(numbers.length / 2)];

async function costs(browser) {
    const rounds = [];
    for (let round = 0; round < Rounds; round++) {
        await browser.ask("void (frames.length = 0)");
        await browser.waitUntil(`frames.length >= ${Frames}`, Patience);
        const seen = await browser.ask("frames.map(({time, calls}) => ({time, calls}))");
        const times = seen.map(frame => frame.time).sort((a, b) => a - b);
        rounds.push({median: middle(times), most: times[Math.floor(times.length * 0.95)],
            calls: middle(seen.map(frame => frame.calls))});
    }
    return rounds.reduce((best, round) => round.median < best.median ? round : best);
}

/// The longest of all frames so far.
async function tellLongest(browser, count = 3) {
    const seen = await browser.ask("frames.map(({time, waits}, number) => ({number, time, waits}))");
    for (const {number, time, waits} of seen.sort((a, b) => b.time - a.time).slice(0, count)) {
        const [call, spent] = Object.entries(waits).sort((a, b) => b[1] - a[1])[0] ?? ["nothing", 0];
        console.log(`  frame ${number + 1} took ${time.toFixed(0)} ms, of which ${spent.toFixed(0)} in ${call}`);
    }
}

for (const stage of stages) {
    const browser = await Browser.open({width: 180, height: 320, scale: 1});  // pixels cost the GPU, not this thread
    await browser.prepare(watchFrames);
    await browser.send("Emulation.setCPUThrottlingRate", {rate: 4});
    await browser.show(`${address}/stage.html?${stage.replaceAll("+", "&")}`);
    await browser.waitUntil("globalThis.frames?.length >= 1", Patience);
    const first = await browser.ask("frames[0].end / 1000");
    console.log(`${stage}, slowed four times: the first picture after ${first.toFixed(1)} s`);
    await browser.send("Emulation.setCPUThrottlingRate", {rate: 1});
    await browser.waitUntil(`frames.length >= ${10 * Frames}`, Patience);
    await tellLongest(browser);
    for (const [rate, speed] of [[1, "full speed"], [6, "slowed six times"]]) {
        await browser.send("Emulation.setCPUThrottlingRate", {rate});
        const {median, most, calls} = await costs(browser);
        console.log(`${stage}, ${speed}: ${median.toFixed(2)} ms a frame, 95 of 100 below ${most.toFixed(2)} ms, ` +
            `${calls} calls to the GPU`);
    }
    await browser.close();
}
