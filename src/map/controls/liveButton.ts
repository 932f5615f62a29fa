export const liveButtonIcon = (isBusy: boolean) => (isBusy ? 'stop' : 'locate');

export const liveButtonLabel = (isBusy: boolean) =>
  isBusy ? 'Stop live position' : 'Live position';
