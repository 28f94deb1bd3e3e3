import { act, fireEvent, screen } from '@testing-library/react-native';

import { subscribeBackButton } from '@/platform/device/backButton';
import { renderComponent } from '@/testing/renderComponent';

import { InputDialog, type InputDialogParams } from './InputDialog';
import { PromptDialog } from './PromptDialog';

jest.mock('@/platform/device/backButton', () => ({ subscribeBackButton: jest.fn(() => () => {}) }));

const onDismiss = jest.fn();
const host = { visible: true, multiOverlay: false, onDismiss };
const pressBack = () => jest.mocked(subscribeBackButton).mock.lastCall?.[0]();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});
afterEach(() => jest.useRealTimers());

describe('the name dialog', () => {
  const onPress = jest.fn();
  const field = () => screen.getByTestId('input-dialog-textfield');
  const type = (text: string) => fireEvent.changeText(field(), text);
  const isConfirmEnabled = () =>
    screen.getByTestId('create').props.accessibilityState.disabled !== true;

  const open = async (params: Partial<InputDialogParams> = {}) => {
    const actions = [
      { title: 'Create', testId: 'create', disabled: true, onPress },
      { title: 'Cancel', testId: 'cancel' },
    ];
    renderComponent(<InputDialog {...host} actions={actions} {...params} />);
    await act(async () => jest.runAllTimers());
  };

  test.each([
    ['alert(1)', 'Label should not contain ( )'],
    ['a<b', 'Label should not contain < >'],
    [' OIL ', 'This name is already taken.'],
    ['Oil (EU)', null],
    ['', null],
  ])('%j: %s', async (text, error) => {
    await open({ errorValues: ['oil'] });
    type(text);
    expect(screen.queryByTestId(/^save-as-ws-error-/)?.props.children ?? null).toBe(error);
    expect(isConfirmEnabled()).toBe(error === null && text !== '');
  });

  test.each([
    ['   ', []],
    ['Oil', [['Oil']]],
  ])('the return key does with %j what the button does', async (text, calls) => {
    await open();
    type(text);
    expect(isConfirmEnabled()).toBe(calls.length > 0);
    fireEvent(field(), 'submitEditing');
    expect(onPress.mock.calls).toEqual(calls);
  });

  test('a name with a forbidden sign stays as typed, and cannot be confirmed', async () => {
    await open({ inputVal: 'Crude', forbiddenPattern: /[^\p{L}\p{N} ]/u });
    type('WTI-Brent');
    expect(field().props.value).toBe('WTI-Brent');
    screen.getByText('Label should not contain -');
    expect(isConfirmEnabled()).toBe(false);
    type('Crudo é 2');
    expect(isConfirmEnabled()).toBe(true);
  });

  test('a taken name to start with cannot be confirmed, and is no error yet', async () => {
    await open({ inputVal: 'Oil', errorValues: ['oil'] });
    expect(screen.queryByTestId(/^save-as-ws-error-/)).toBeNull();
    expect(isConfirmEnabled()).toBe(false);
  });

  test.each([
    ['its button', () => fireEvent.press(screen.getByTestId('create'))],
    ['the Enter key', () => fireEvent(field(), 'submitEditing')],
  ])('%s hands over the text as typed, and the dialog closes once', async (_by, confirm) => {
    await open({ errorValues: ['oil'] });
    type('Oil');
    confirm();
    expect(onPress).not.toHaveBeenCalled();

    type(' Gas ');
    confirm();
    expect(onPress.mock.calls).toEqual([[' Gas ']]);
    expect(onDismiss).toHaveBeenCalledTimes(1);
  });
});

describe('a name that is sent', () => {
  test.each([
    ['taken', {}, [[{}]], ''],
    ['not taken', null, [], 'Oil'],
  ])('and %s: %j', async (_case, outcome, dismissals, left) => {
    let answer: (options: object | null) => void = () => {};
    const onPress = () =>
      new Promise<object | null>((resolve) => {
        answer = resolve;
      });
    const actions = [{ title: 'Create', testId: 'create', disabled: true, onPress }];
    renderComponent(<InputDialog {...host} actions={actions} inputVal="Oil" />);
    await act(async () => jest.runAllTimers());
    const isEnabled = () => screen.getByTestId('create').props.accessibilityState.disabled !== true;

    fireEvent.press(screen.getByTestId('create'));
    expect([onDismiss.mock.calls, isEnabled()]).toEqual([[], false]);
    await act(async () => answer(outcome));
    expect(onDismiss.mock.calls).toEqual(dismissals);
    expect(screen.getByTestId('input-dialog-textfield').props.value).toBe(left);
  });
});

describe('the prompt', () => {
  const open = async (dismissOnActionPress?: boolean) => {
    const actions = [{ title: 'Keep', testId: 'keep' }];
    renderComponent(
      <PromptDialog
        {...host}
        actions={actions}
        dismissOnActionPress={dismissOnActionPress}
        message="Delete?"
      />,
    );
    await act(async () => jest.runAllTimers());
  };

  test.each([
    [undefined, 1],
    [false, 0],
  ])('closing on a press %s: dismissed %s times', async (dismissOnActionPress, times) => {
    await open(dismissOnActionPress);
    fireEvent.press(screen.getByTestId('keep'));
    expect(onDismiss).toHaveBeenCalledTimes(times);
  });

  test('the back button closes it and goes no further', async () => {
    await open();
    expect(pressBack()).toBe(true);
    expect(onDismiss).toHaveBeenCalledTimes(1);
  });
});
