import {takeScreenshots} from '/work/main/scene-page/screenshots.ts';

const shots = JSON.parse(process.argv[2]);
await takeScreenshots('http://localhost:8107', '/tmp/kit-shots', shots);
