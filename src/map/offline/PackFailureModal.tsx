/*
 * Tells the user that a download or deletion failed and offers to try again.
 */
import {ConfirmModal} from '../../ui/sheets/ConfirmModal';
import type {PackFailure} from './useCampusPack';

const TITLES = {download: 'Download failed', delete: 'Delete failed'};

type Props = {
  failure: PackFailure | null;
  cancelText?: string;
  onRetry: () => void;
  onCancel: () => void;
};

/**
 * A null failure hides the modal; the title then falls back to that of a download.
 */
export const PackFailureModal = ({failure, cancelText, onRetry, onCancel}: Props) => (
  <ConfirmModal
    visible={failure !== null}
    title={TITLES[failure?.action ?? 'download']}
    message={failure?.message}
    confirmText="Retry"
    cancelText={cancelText}
    onConfirm={onRetry}
    onCancel={onCancel}
  />
);
