import {useState} from 'react';
import {ConfirmModal} from '../src/ui/sheets/ConfirmModal';
import {Page} from './Page';

export function ConfirmDialog() {
  const [isOpen, setIsOpen] = useState(true);
  return (
    <Page onOpen={() => setIsOpen(true)}>
      <ConfirmModal
        visible={isOpen}
        title="Delete offline map?"
        message="The campus map will need a connection until you download it again."
        confirmText="Delete"
        onConfirm={() => setIsOpen(false)}
        onCancel={() => setIsOpen(false)}
      />
    </Page>
  );
}

export const LoadingDialog = () => (
  <Page>
    <ConfirmModal visible title="Log out?" loading onConfirm={() => {}} onCancel={() => {}} />
  </Page>
);

export const Information = () => (
  <Page>
    <ConfirmModal
      visible
      title="Map matching"
      message="Keeps the dot on the corridors while you walk."
      confirmText="Got it"
      showCancel={false}
      onConfirm={() => {}}
      onCancel={() => {}}
    />
  </Page>
);
