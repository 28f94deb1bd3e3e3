import { Icon } from '../pictures/Icon';
import { Input, type InputHandle, type InputProps } from './Input';

export type SearchInputProps = InputProps & {
  /** Called by the cancel link, so that the owner can drop its results. */
  onCleanItems?: () => void;
  leftIcon?: boolean;
};

/** An `Input` set up for searching. */
export function SearchInput({ onCleanItems, leftIcon = true, ...rest }: SearchInputProps) {
  const handleCancel = (handle: InputHandle) => {
    handle.clear();
    handle.blur();
    onCleanItems?.();
  };

  return (
    <Input
      {...rest}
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
