import { useRef } from 'react';

import { toWords } from '@/utils/straightenQuotes';

import { Icon } from '../pictures/Icon';
import { Input, type InputHandle, type InputProps } from './Input';

export type SearchInputProps = InputProps & {
  /** Called by the cancel link, so that the owner can drop its results. */
  onCleanItems?: () => void;
  /**
   * Starts the search. Whoever puts the keyboard away searches like whoever presses its return key.
   */
  onSearch?: (words: string) => void;
  leftIcon?: boolean;
};

/** An `Input` set up for searching. */
export function SearchInput({
  onCleanItems,
  onSearch,
  leftIcon = true,
  ...rest
}: SearchInputProps) {
  /** The text in the field, until it is searched for. */
  const typed = useRef<string>(undefined);
  const search = (text = '') => {
    typed.current = undefined;
    const words = toWords(text);
    if (words) onSearch?.(words);
  };
  const searching: Partial<InputProps> | undefined = onSearch && {
    onFocus() {
      typed.current = rest.value;
      rest.onFocus?.();
    },
    onChangeText(text) {
      typed.current = text;
      rest.onChangeText?.(text);
    },
    onBlur() {
      rest.onBlur?.();
      search(typed.current);
    },
    onSubmitEditing: () => search(typed.current ?? rest.value),
  };

  const handleCancel = (handle: InputHandle) => {
    handle.clear();
    handle.blur();
    onCleanItems?.();
  };

  return (
    <Input
      {...rest}
      {...searching}
      autoCapitalize="none"
      autoComplete="off"
      autoCorrect={false}
      clearTextOnFocus={false}
      onCancelPress={handleCancel}
      renderLeft={
        leftIcon
          ? (colors) => (
              <Icon
                accessibilityElementsHidden
                color={colors.label}
                importantForAccessibility="no"
                name="Tavrin/tab_search"
                size={22}
                testId="search"
              />
            )
          : rest.renderLeft
      }
      returnKeyType="search"
    />
  );
}
