const STYLE = `
  position: fixed; left: 12px; right: 12px; top: 12px; z-index: 9999; padding: 14px 18px;
  border: 0; border-radius: 20px; background: #2e2e30; color: #ffffff; text-align: left;
  font: 600 15px/20px Inter, system-ui, sans-serif; box-shadow: 0 8px 24px rgba(0, 0, 0, 0.3);
`;

const SHOWN_MILLISECONDS = 30_000;

/** What the system of a phone shows over everything; the browser's user finds it on coming back. */
export function showNotification(title: string, onOpen: () => void): void {
  const notification = document.createElement('button');
  notification.style.cssText = STYLE;
  notification.textContent = title;
  notification.setAttribute('aria-label', `Notification: ${title}`);
  notification.onclick = () => {
    notification.remove();
    onOpen();
  };
  document.body.append(notification);
  const leave = () => setTimeout(() => notification.remove(), SHOWN_MILLISECONDS);
  document.addEventListener('visibilitychange', leave, {once: true});
}
