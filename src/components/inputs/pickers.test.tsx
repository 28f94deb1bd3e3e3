import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';

import { renderComponent } from '@/testing/renderComponent';

import { DropDown, type DropDownHandle, type DropDownProps } from './DropDown';
import { Switcher } from './Switcher';

describe('a switcher', () => {
  const items = [
    { key: 'en', label: 'EN' },
    { key: 'zh', label: 'ZH' },
  ];
  const isBusy = () => screen.queryByLabelText('content is loading') !== null;
  const press = (label: string) => fireEvent.press(screen.getAllByLabelText(label)[0]!);

  test('marks the pressed option until its change has settled, also when it fails', async () => {
    let fail = (_error: Error) => {};
    const change = jest.fn(
      () =>
        new Promise<void>((_, reject) => {
          fail = reject;
        }),
    );
    renderComponent(<Switcher activeItemKey="en" items={items} onActiveItemChange={change} />);

    press('EN English');
    expect(change).not.toHaveBeenCalled();
    press('ZH');
    expect(change).toHaveBeenCalledWith(items[1]);
    expect(isBusy()).toBe(true);
    await act(async () => fail(new Error('offline')));
    expect(isBusy()).toBe(false);
  });

  test('is not there for a single option, unless that is wanted', () => {
    const { rerender } = renderComponent(<Switcher items={items.slice(0, 1)} />);
    expect(screen.queryByText('EN')).toBeNull();
    rerender(<Switcher isFrequency items={items.slice(0, 1)} />);
    expect(screen.getByText('EN')).toBeTruthy();
  });
});

describe('a drop-down', () => {
  const items = [
    { label: 'Currency', value: 'heading', selectable: false },
    { label: 'Euro', value: 'EUR' },
    { label: 'Dollar', value: 'USD' },
  ];
  const picker = (props: Partial<DropDownProps<string>>) => (
    <DropDown items={items} listMode="MODAL" {...props} />
  );
  const header = () => screen.getByTestId('dropDownPicker');
  const open = async () => {
    fireEvent.press(header());
    await waitFor(() => screen.getByText('Dollar'));
  };

  test('hands over the choice, keeps it, and gives way to a new default', async () => {
    const onSetValue = jest.fn();
    const viewStateChange = jest.fn();
    const handlers = { onSetValue, viewStateChange };
    const { rerender } = renderComponent(picker({ defaultValue: 'EUR', ...handlers }));
    expect(screen.getByText('Euro')).toBeTruthy();

    await open();
    fireEvent.press(screen.getByText('Currency'));
    expect(onSetValue).not.toHaveBeenCalled();
    fireEvent.press(screen.getByText('Dollar'));
    expect(onSetValue.mock.calls).toEqual([['USD']]);
    expect(viewStateChange.mock.calls).toEqual([[false], [true], [false]]);
    expect(screen.getByText('Dollar')).toBeTruthy();

    rerender(picker({ defaultValue: 'heading', ...handlers }));
    expect(screen.queryByText('Dollar')).toBeNull();
  });

  test('can be closed by its owner', async () => {
    const ref = createRef<DropDownHandle>();
    renderComponent(picker({ ref }));
    await open();
    act(() => ref.current?.close());
    expect(screen.queryByText('Dollar')).toBeNull();
  });

  test.each([
    [1, 1, true],
    [1, 0, false],
    [3, 1, false],
  ] as const)('with %d choices and %d selected is fixed: %s', (count, defaultSelected, isFixed) => {
    renderComponent(picker({ items: items.slice(0, count), defaultSelected }));
    expect(header().props.accessibilityState.disabled).toBe(isFixed);
    expect(screen.queryAllByTestId('dropdown-icon').length === 0).toBe(isFixed);
  });
});
