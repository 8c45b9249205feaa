// services.mjs FILE PAGE: has a page speak to whomever a publisher's own copy of data/services.json names.
import {readFileSync, writeFileSync} from "node:fs";

export function addServices(services, page) {
    const text = JSON.stringify(JSON.stringify(services)).replaceAll("<", "\\u003c");  // no end of a script hides in it
    const script = `<script>Module.onRuntimeInitialized = () => FS.writeFile("/game/data/services.json", ${text});</script>`;
    return page.replace("</script>", () => `</script>\n${script}`);
}

const [, program, file, page] = process.argv;
if (program.endsWith("services.mjs")) {
    writeFileSync(page, addServices(JSON.parse(readFileSync(file, "utf8")), readFileSync(page, "utf8")));
}
