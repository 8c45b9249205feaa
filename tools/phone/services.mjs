// services.mjs FILE PAGE: has a page speak to whomever a publisher's own copy of data/services.json names.
import {readFileSync, writeFileSync} from "node:fs";

export function addServices(services, page) {
    const text = JSON.stringify(JSON.stringify(services)).replaceAll("<", "\\u003c");  // no end of a script hides in it
    const script = `<script>Module.onRuntimeInitialized = () => FS.writeFile("/game/data/services.json", ${text});</script>`;
    return page.replace("</script>", () => `</script>\n${script}`);
}

/// What the game would pass over without a word.
function findMisspelt(services) {
    const header = readFileSync(new URL("../../game/services/Services.h", import.meta.url), "utf8");
    const known = header.match(/RECORD\((.*?)\)/s)[1].split(/[\s,]+/);
    return Object.keys(services).filter(name => !known.includes(name));
}

const [, program, file, page] = process.argv;
if (program.endsWith("services.mjs")) {
    const services = JSON.parse(readFileSync(file, "utf8")), misspelt = findMisspelt(services);
    if (misspelt.length) {
        console.error(`${file}: the game knows no ${misspelt.join(", ")}; docs/publishing.md has the names`);
        process.exit(1);
    }
    writeFileSync(page, addServices(services, readFileSync(page, "utf8")));
}
