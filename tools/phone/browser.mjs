// A page in Chromium, shown as on an upright phone and driven through the browser's own protocol.
import {spawn} from "node:child_process";
import {createReadStream, existsSync, mkdtempSync, rmSync} from "node:fs";
import {createServer} from "node:http";
import {tmpdir} from "node:os";
import path from "node:path";

const Types = {".html": "text/html", ".js": "text/javascript", ".wasm": "application/wasm"};

/// Serves a folder to this machine only; returns its address. What a page sends is handed to `take`.
export async function serve(folder, take = () => {}) {
    const server = createServer((request, answer) => {
        if (request.method === "POST") {
            let text = "";
            request.on("data", part => text += part).on("end", () => take(text, answer.end()));
            return;
        }
        const file = path.join(folder, path.normalize(new URL(request.url, "http://page").pathname));
        if (!existsSync(file)) return answer.writeHead(404).end();
        answer.writeHead(200, {"Content-Type": Types[path.extname(file)] ?? "application/octet-stream"});
        createReadStream(file).pipe(answer);
    });
    server.unref();
    await new Promise(ready => server.listen(0, "127.0.0.1", ready));
    return `http://127.0.0.1:${server.address().port}`;
}

export class Browser {
    log = [];  // what the page said: {level, text}
    #process;
    #profile = mkdtempSync(path.join(tmpdir(), "shamblestorm-"));
    #session;
    #waiting = new Map();
    #listeners = [];
    #number = 0;

    /// With a page of its own, still empty.
    static async open({width = 360, height = 640, scale = 2} = {}) {
        const browser = new Browser();
        browser.#start();
        const {targetId} = await browser.send("Target.createTarget", {url: "about:blank"});
        const {sessionId} = await browser.send("Target.attachToTarget", {targetId, flatten: true});
        browser.#session = sessionId;
        browser.#listeners.push(({method, params}) => browser.#hear(method, params));
        await browser.send("Page.enable");
        await browser.send("Runtime.enable");
        await browser.send("Log.enable");
        await browser.send("Emulation.setDeviceMetricsOverride",
            {width, height, deviceScaleFactor: scale, mobile: true});
        await browser.send("Emulation.setTouchEmulationEnabled", {enabled: true});
        return browser;
    }

    #start() {
        const asRoot = process.getuid() === 0 ? ["--no-sandbox"] : [];  // it refuses to run there with one
        this.#process = spawn("chromium", ["--headless=new", "--remote-debugging-pipe", ...asRoot,
            `--user-data-dir=${this.#profile}`, "--no-first-run", "--disable-gpu-sandbox", "--use-gl=angle",
            "--use-angle=swiftshader", "--enable-unsafe-swiftshader", "--ignore-gpu-blocklist",
            "--autoplay-policy=no-user-gesture-required", "--mute-audio", "about:blank"],
            {stdio: ["ignore", "ignore", "ignore", "pipe", "pipe"]});
        this.#process.on("error", error => { throw new Error(`Chromium doesn't start: ${error.message}`); });
        this.#process.on("exit", () => {
            for (const {fail} of this.#waiting.values()) fail(new Error("Chromium has ended"));
            this.#waiting.clear();
        });
        let rest = "";
        this.#process.stdio[4].setEncoding("utf8").on("data", data => {
            const messages = (rest + data).split("\0");
            rest = messages.pop();
            for (const message of messages) this.#take(JSON.parse(message));
        });
    }

    #take(message) {
        const waiting = this.#waiting.get(message.id);
        if (!waiting) return this.#listeners.forEach(listener => listener(message));
        this.#waiting.delete(message.id);
        message.error ? waiting.fail(new Error(message.error.message)) : waiting.done(message.result);
    }

    #hear(method, params) {
        if (method === "Runtime.consoleAPICalled") {
            this.log.push({level: params.type, text: params.args.map(a => a.value ?? a.description).join(" ")});
        } else if (method === "Runtime.exceptionThrown") {
            const {text, exception} = params.exceptionDetails;
            this.log.push({level: "error", text: `${text} ${exception?.description ?? ""}`});
        } else if (method === "Log.entryAdded") {
            this.log.push({level: params.entry.level, text: `${params.entry.text} ${params.entry.url ?? ""}`});
        }
    }

    send(method, params = {}) {
        const id = ++this.#number;
        this.#process.stdio[3].write(JSON.stringify({id, method, params, sessionId: this.#session}) + "\0");
        return new Promise((done, fail) => this.#waiting.set(id, {done, fail}));
    }

    /// Runs a script before any of the page's own, on every page from now on.
    async prepare(script) {
        await this.send("Page.addScriptToEvaluateOnNewDocument", {source: `(${script})()`});
    }

    async show(url) { await this.send("Page.navigate", {url}); }

    /// What an expression of the page is worth.
    async ask(expression) {
        const {result, exceptionDetails} =
            await this.send("Runtime.evaluate", {expression, returnByValue: true, awaitPromise: true});
        if (exceptionDetails) throw new Error(`${expression}: ${exceptionDetails.exception?.description}`);
        return result.value;
    }

    async waitUntil(expression, seconds) {
        const end = Date.now() + seconds * 1000;
        while (!await this.ask(`Boolean(${expression})`)) {
            if (Date.now() > end) throw new Error(`After ${seconds} s still not: ${expression}`);
            await sleep(0.1);
        }
    }

    /// One finger: "touchStart", "touchMove" or "touchEnd" at a place from 0 to 1, top left first.
    async touch(type, x = 0, y = 0) {
        const {w, h} = await this.ask("({w: innerWidth, h: innerHeight})");
        const touchPoints = type === "touchEnd" ? [] : [{x: x * w, y: y * h, id: 1}];
        await this.send("Input.dispatchTouchEvent", {type, touchPoints});
    }

    async picture() {
        return Buffer.from((await this.send("Page.captureScreenshot")).data, "base64");
    }

    async close() {
        const ended = new Promise(done => this.#process.once("exit", done));
        this.#session = undefined;
        this.send("Browser.close").catch(() => {});
        await ended;
        rmSync(this.#profile, {recursive: true, force: true, maxRetries: 5});
    }
}

export const sleep = seconds => new Promise(done => setTimeout(done, seconds * 1000));
