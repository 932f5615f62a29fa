/** A dialog of the system's own with "Cancel" and one other button. Doesn't wait for the user. */
export type ShowSystemAlert = (alert: {
  title: string;
  message: string;
  cancelText: string;
  confirmText: string;
  onConfirm: () => void;
}) => void;
