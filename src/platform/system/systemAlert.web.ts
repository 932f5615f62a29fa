import type {ShowSystemAlert} from './systemAlert.types';

// A browser's own dialog holds up the page and can't name its buttons, so it opens after the
// caller has gone on, and says what "OK" does.
export const showSystemAlert: ShowSystemAlert = alert => {
  setTimeout(() => {
    const text = `${alert.title}\n\n${alert.message}\n\nOK: ${alert.confirmText}`;
    if (window.confirm(text)) alert.onConfirm();
  });
};
