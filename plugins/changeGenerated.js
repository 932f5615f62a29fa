/** Changes a text of the generated project, which may have been changed in an earlier run. */
module.exports = function changeGenerated(file, generated, changed) {
  const {contents} = file.modResults;
  if (contents.includes(changed)) return file;
  if (!contents.includes(generated)) {
    throw new Error(`${file.modRequest.modName} no longer contains "${generated}".`);
  }
  file.modResults.contents = contents.replace(generated, changed);
  return file;
};
