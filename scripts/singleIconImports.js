const {readFileSync} = require('node:fs');

// Metro packs every module that is imported, and the icon library's main file imports all of its
// thousands of icons. This Babel plug-in imports each icon from the file that it lives in.
module.exports = ({types: t}) => ({
  name: 'single-icon-imports',
  visitor: {
    ImportDeclaration(path) {
      if (path.node.source.value !== LIBRARY || path.node.importKind === 'type') return;
      const isIcon = specifier =>
        specifier.importKind !== 'type' && fileOf().has(specifier.imported?.name);
      const icons = path.node.specifiers.filter(isIcon);
      if (icons.length === 0) return;

      const imports = icons.map(({local, imported}) =>
        t.importDeclaration(
          [t.importDefaultSpecifier(local)],
          t.stringLiteral(`${LIBRARY}/icons/${fileOf().get(imported.name)}`),
        ),
      );
      const others = path.node.specifiers.filter(specifier => !isIcon(specifier));
      if (others.length > 0) imports.push(t.importDeclaration(others, path.node.source));
      path.replaceWithMultiple(imports);
    },
  },
});

const LIBRARY = 'lucide-react-native';
let files = null;

/** From an icon's name, and each of its older names, to its file. */
function fileOf() {
  if (files) return files;
  files = new Map();
  const text = readFileSync(
    require.resolve(LIBRARY).replace('/cjs/', '/esm/').replace(/js$/, 'mjs'),
    'utf8',
  );
  for (const [, names, file] of text.matchAll(/export \{([^}]+)\} from '\.\/icons\/(.+)\.mjs'/g)) {
    for (const [, name] of names.matchAll(/default as (\w+)/g)) files.set(name, file);
  }
  return files;
}
