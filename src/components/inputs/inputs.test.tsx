import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { renderComponent } from '@/testing/renderComponent';

import { Input } from './Input';
import { InputKeyword } from './InputKeyword';
import { SearchInput } from './SearchInput';

test('the clear icon empties the field, and what it submits is the text before the press', () => {
  const submitted = jest.fn();
  function Owner() {
    const [text, setText] = useState('brent');
    return (
      <Input
        onChangeText={setText}
        onClearPress={() => submitted(text)}
        testID="field"
        value={text}
      />
    );
  }
  renderComponent(<Owner />);
  fireEvent.press(screen.getAllByTestId('textfield-clear-button-icon')[0]!);
  expect(submitted.mock.calls).toEqual([['brent']]);
  expect(screen.getByTestId('field').props.value).toBe('');
});

test('the cancel link of a search empties it before the results go', () => {
  const calls: string[] = [];
  renderComponent(
    <SearchInput
      onChangeText={(text) => calls.push(`text "${text}"`)}
      onCleanItems={() => calls.push('clean')}
      onClearPress={() => calls.push('clear')}
      testID="field"
      value="brent"
    />,
  );
  expect(screen.queryByTestId('input-cancel')).toBeNull();
  fireEvent(screen.getByTestId('field'), 'focus');
  fireEvent.press(screen.getAllByTestId('input-cancel')[0]!);
  expect(calls).toEqual(['text ""', 'clear', 'clean']);
});

test('a search starts once, with the return key or when the keyboard is put away', () => {
  const onSearch = jest.fn();
  function Owner() {
    const [text, setText] = useState('');
    return <SearchInput onChangeText={setText} onSearch={onSearch} testID="field" value={text} />;
  }
  renderComponent(<Owner />);
  const send = (...events: string[]) =>
    events.forEach((event) => fireEvent(screen.getByTestId('field'), event));

  send('focus');
  fireEvent.changeText(screen.getByTestId('field'), 'brent ');
  send('submitEditing', 'blur');
  expect(onSearch.mock.calls).toEqual([['brent']]);
  // Whoever returns to a search has closed its results.
  send('focus', 'blur');
  expect(onSearch).toHaveBeenCalledTimes(2);

  send('focus');
  fireEvent.press(screen.getAllByTestId('input-cancel')[0]!);
  send('blur');
  expect(onSearch).toHaveBeenCalledTimes(2);
});

describe('the keyword field', () => {
  const onSubmit = jest.fn();
  function Owner({ initialValue }: { initialValue?: string }) {
    const [error, setError] = useState('left over');
    return (
      <InputKeyword
        error={error}
        initialValue={initialValue}
        onSubmit={onSubmit}
        setError={setError}
      />
    );
  }
  const field = () => screen.getByTestId('keyword-input');
  const submit = (text: string) => {
    fireEvent.changeText(field(), text);
    fireEvent(field(), 'submitEditing');
  };
  beforeEach(() => onSubmit.mockClear());

  test('refuses text that looks like a script call, and accepts it once it is changed', () => {
    renderComponent(<Owner />);
    expect(screen.queryByText('left over')).toBeNull();

    submit('alert(1)');
    expect(screen.getByText('Label should not contain ( )')).toBeTruthy();
    fireEvent(field(), 'blur');
    expect(onSubmit).not.toHaveBeenCalled();

    submit('alert(1');
    expect(screen.queryByText('Label should not contain ( )')).toBeNull();
    expect(onSubmit.mock.calls).toEqual([['alert(1']]);
  });

  test('reads what a phone types as a search is written, and leaves it while it is typed in', () => {
    renderComponent(<Owner />);
    fireEvent.changeText(field(), '“crude oil” ');
    expect(field().props.value).toBe('“crude oil” ');
    fireEvent(field(), 'submitEditing');
    expect(onSubmit.mock.calls).toEqual([['"crude oil"']]);
    expect(field().props.value).toBe('"crude oil"');
  });

  test('follows a filter that is reset from outside', () => {
    const { rerender } = renderComponent(<Owner initialValue="gas" />);
    fireEvent.changeText(field(), 'gasoil');
    rerender(<Owner initialValue="" />);
    expect(field().props.value).toBe('');
  });
});
