type BackHandler = () => boolean;

const ENTRY = 'app';
const handlers: BackHandler[] = [];

/** The browser's back does what a phone's does, and leaves the page only where that leaves the app. */
export function onSystemBack(handler: BackHandler) {
  if (handlers.push(handler) === 1) {
    window.addEventListener('popstate', goBack);
    window.addEventListener('click', layEntry, true);
  }
  return () => {
    handlers.splice(handlers.indexOf(handler), 1);
    if (handlers.length > 0) return;
    window.removeEventListener('popstate', goBack);
    window.removeEventListener('click', layEntry, true);
  };
}

/** On top of the history, for back to take away. Browsers pass over one laid before any touch. */
function layEntry() {
  if (history.state !== ENTRY) history.pushState(ENTRY, '');
}

function goBack({state}: PopStateEvent) {
  if (state === ENTRY) return;
  if (handlers.toReversed().some(handler => handler())) layEntry();
  else history.back();
}
