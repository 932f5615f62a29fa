// @vitest-environment jsdom
import {render} from '@testing-library/react';
import {Text} from 'react-native';
import {expect, test} from 'vitest';
import {onSystemBack} from '../../platform/system/systemBack';
import {Modal} from './Modal';

test('back reaches the topmost open window alone, also while one fades in or out', () => {
  const heard: string[] = [];
  const goBack = () => window.dispatchEvent(new PopStateEvent('popstate'));
  const show = (...open: string[]) =>
    ['sheet', 'question'].map(name => (
      <Modal
        key={name}
        visible={open.includes(name)}
        animationType="fade"
        onRequestClose={() => heard.push(name)}
      />
    ));
  onSystemBack(() => heard.push('screen') > 0);

  // Nothing here ever ends a fade.
  const {rerender} = render(show('sheet'));
  rerender(show('sheet', 'question'));
  goBack();
  rerender(show('sheet'));
  goBack();
  rerender(show());
  goBack();
  expect(heard).toEqual(['question', 'sheet', 'screen']);
});

test('the latest opened window lies on top, and hears Escape while it fades in', () => {
  const heard: string[] = [];
  const show = (...open: string[]) =>
    ['question', 'sheet'].map(name => (
      <Modal
        key={name}
        visible={open.includes(name)}
        animationType={name === 'question' ? 'fade' : 'none'}
        onRequestClose={() => heard.push(name)}
      >
        <Text>{name}</Text>
      </Modal>
    ));
  const {rerender} = render(show());
  rerender(show('sheet'));
  rerender(show('sheet', 'question'));
  expect(document.body.textContent).toBe('sheetquestion');
  document.dispatchEvent(new KeyboardEvent('keyup', {key: 'Escape'}));
  expect(heard).toEqual(['question']);
});
