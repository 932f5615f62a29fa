import type {Toast} from './toast.types';

// As long as Android shows them.
const SHORT_MILLISECONDS = 2000;
const LONG_MILLISECONDS = 3500;

// Android shows them at the bottom, over the buttons of sheets and maps. Here they needn't lie there.
const STYLE = `
  position: fixed; top: 72px; left: 0; right: 0; z-index: 9999; width: fit-content; margin: auto;
  max-width: min(320px, 80vw); padding: 12px 20px; border-radius: 24px; pointer-events: none;
  background: #323232; color: #ffffff; font: 14px/20px Inter, system-ui, sans-serif;
  text-align: center;
`;

let shown: {line: HTMLElement; timer: ReturnType<typeof setTimeout>} | undefined;

export const toast: Toast = {
  short: text => show(text, SHORT_MILLISECONDS),
  long: text => show(text, LONG_MILLISECONDS),
};

function show(text: string, milliseconds: number) {
  hide();
  const line = document.createElement('div');
  line.setAttribute('role', 'status');
  line.style.cssText = STYLE;
  line.textContent = text;
  document.body.append(line);
  shown = {line, timer: setTimeout(hide, milliseconds)};
}

function hide() {
  clearTimeout(shown?.timer);
  shown?.line.remove();
  shown = undefined;
}
