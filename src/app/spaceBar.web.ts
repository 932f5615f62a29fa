// Here React Native's presses hear the space bar on buttons only; people tick boxes with it, too.
const OTHERS = 'div:is([role=checkbox], [role=radio], [role=switch], [role=tab])';

document.addEventListener('keydown', event => {
  const {key, repeat, target} = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(OTHERS)) return;
  // It would scroll the page.
  event.preventDefault();
  if (!repeat) target.click();
});
