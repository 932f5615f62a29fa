import type {ComponentType} from 'react';
import {ConfirmDialog, Information, LoadingDialog} from './dialogs';
import {Emptiness, Entering, Illustrations} from './pictures';
import {Headers, Rows, Tabs, Tokens} from './rowsAndBars';
import {
  ActionSheet,
  BusySheet,
  ConfirmingSheet,
  Draggable,
  FailedSheet,
  LongDraggable,
  RaisedSheet,
  TallSheet,
} from './sheets';

export const SCENES: Record<string, ComponentType> = {
  tokens: Tokens,
  headers: Headers,
  tabs: Tabs,
  rows: Rows,
  illustrations: Illustrations,
  emptiness: Emptiness,
  entering: Entering,
  dialog: ConfirmDialog,
  'dialog-loading': LoadingDialog,
  'dialog-information': Information,
  'confirm-sheet': ConfirmingSheet,
  'confirm-sheet-busy': BusySheet,
  'confirm-sheet-failed': FailedSheet,
  'action-sheet': ActionSheet,
  'raised-sheet': RaisedSheet,
  'tall-sheet': TallSheet,
  'draggable-sheet': Draggable,
  'draggable-sheet-long': LongDraggable,
};
