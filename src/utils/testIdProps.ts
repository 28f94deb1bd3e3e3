import { isIOS, platformName } from '@/platform/device/device';

export type TestIdOptions = {
  /** Put before the id, with "-" between them. */
  prefix?: string;
  /** Put after the id, with "-" between them. */
  suffix?: string;
  selected?: boolean;
  checked?: boolean | 'mixed';
  disabled?: boolean;
  accessibilityLabel?: string;
};

export type TestIdProps = {
  testID?: string;
  accessibilityLabel?: string;
  accessibilityState?: Pick<TestIdOptions, 'selected' | 'checked' | 'disabled'>;
  accessible?: boolean;
};

type TestIdRecord = TestIdOptions & { id?: string };

/** VoiceOver must not stop at an element without an id. */
const withoutId = (): TestIdProps => (isIOS ? { accessible: false } : {});

/**
 * The test id, spoken label and state of one element: spread the result on it. A browser learns the
 * state where it passes `accessibilityProps` together with a role, as in `PressArea`.
 */
export function testIdProps(
  ...args: [] | [string | TestIdRecord | undefined] | [string | number | undefined, TestIdOptions?]
): TestIdProps {
  const [first, second] = args;
  const isRecord = args.length === 1 && typeof first === 'object';
  const id = isRecord ? first.id : first;
  const options: TestIdOptions = (isRecord ? first : second) ?? {};

  if (!id || typeof id === 'object') return withoutId();
  if (args.length === 1 && typeof id !== 'string') return withoutId();

  return {
    testID: [options.prefix, id, options.suffix].filter(Boolean).join('-'),
    accessibilityState: {
      // To a browser, "not selected" means that the button could be selected.
      selected: options.selected ?? (platformName === 'web' ? undefined : false),
      checked: options.checked,
      disabled: options.disabled,
    },
    accessibilityLabel: options.accessibilityLabel,
  };
}
