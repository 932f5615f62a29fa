import {readdirSync, readFileSync} from 'node:fs';
import {basename, join} from 'node:path';

const SOURCES = 'node_modules/@rnmapbox/maps/android/src/main/java/com/rnmapbox/rnmbx/components';
const SETTER = /fun set(\w+)\([^)]*: Dynamic\??\) *\{(.*?)\n {4}\}/gs;

export type Properties = Record<string, unknown> & {reactStyle?: object};

/** By property: what Android reads it as. Anything else crashes the app, also null where it isn't taken. */
type Setters = Map<string, {type: keyof typeof IS_READABLE; takesNull: boolean}>;

const isNumber = (value: unknown) => Number.isFinite(value);
const IS_READABLE = {
  Map: (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value),
  Array: Array.isArray,
  String: (value: unknown) => typeof value === 'string',
  Boolean: (value: unknown) => typeof value === 'boolean',
  Double: isNumber,
  Int: isNumber,
};

/** The map library's views, as its own Android sources declare them. */
const views = new Map<string, Setters>();
for (const path of readdirSync(SOURCES, {recursive: true, encoding: 'utf8'})) {
  if (!path.endsWith('Manager.kt')) continue;
  views.set(basename(path, 'Manager.kt'), settersIn(readFileSync(join(SOURCES, path), 'utf8')));
}
if (!views.get('RNMBXShapeSource')?.has('hitbox')) {
  throw new Error(`${SOURCES} declares its properties in another way now.`);
}

function settersIn(source: string): Setters {
  const setters: Setters = new Map();
  for (const [, name, body] of source.matchAll(SETTER)) {
    const type = body.match(/\.as(Map|Array|String|Boolean|Double|Int)\(\)/)?.[1];
    if (!type) continue;
    setters.set(name[0].toLowerCase() + name.slice(1), {
      type: type as keyof typeof IS_READABLE,
      takesNull: /isNull|ReadableType\.Null/.test(body),
    });
  }
  return setters;
}

/** The names that each kind of layer knows in a style. */
const styleNames = new Map(
  [
    ...readFileSync(join(SOURCES, 'styles/RNMBXStyleFactory.kt'), 'utf8').matchAll(
      /fun set(\w+Layer)Style\((.*?)\n {4}\}/gs,
    ),
  ].map(([, layer, body]) => [
    `RNMBX${layer}`,
    new Set([...body.matchAll(/"(\w+)" ->/g)].map(([, name]) => name)),
  ]),
);

/** Hands a view's properties over as React Native does: what has changed, and null for what is gone. */
export function setProperties(view: string, before: Properties, now: Properties) {
  const setters = views.get(view);
  if (!setters) throw new Error(`Android has no ${view}`);
  for (const [name, {type, takesNull}] of setters) {
    const value = now[name];
    if (value === before[name] || (takesNull && value == null)) continue;
    if (!IS_READABLE[type](value)) {
      throw new TypeError(`${view}.${name}: Android can't read ${value} as ${type}`);
    }
  }
  setStyle(`${view} ${now.id}`, styleNames.get(view), before.reactStyle, now.reactStyle);
}

function setStyle(layer: string, names = new Set<string>(), before: object = {}, now: object = {}) {
  const unknown = Object.keys(now).filter(name => !names.has(name));
  if (unknown.length > 0) throw new Error(`${layer}: Android knows no ${unknown}`);
  const kept = Object.keys(before).filter(name => !(name in now));
  if (kept.length > 0) throw new Error(`${layer}: Android keeps the earlier ${kept}`);
}
