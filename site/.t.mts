import {writeFileSync} from 'node:fs';
import {compileSite,fileText} from './compile';
writeFileSync('src/data/site/haloAreas.json',fileText(compileSite().haloAreas));
