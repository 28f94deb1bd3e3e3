import type { NavigationState } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { dequal } from 'dequal';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeName } from '@/hooks/useThemeName';
import type { RootNavigation } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { debounce } from '@/utils/debounce';

import { FilterBottomButton } from '../buttons/FilterBottomButton';
import { guardScreen } from '../screen/guardScreen';
import { BottomSheet, type BottomSheetProps } from '../sheets/BottomSheet';
import { getSheetStackOptions, SheetNavigation } from '../sheets/SheetNavigation';
import { useNavigationHandlers } from '../sheets/useNavigationHandlers';
import { FilterProvider } from './FilterContext';
import { showFilterClearedWarning } from './showFilterClearedWarning';

const Stack = createStackNavigator();

export type FilterStackSheetProps<Change> = Omit<BottomSheetProps, 'children' | 'title'> & {
  /** Names the sheet's navigator in navigation events. */
  id: string;
  /**
   * Returns the screens, beginning with the list of filters. That one reports what differs from the
   * stored values, or null; the others report when nothing is ticked any more.
   */
  getScreens: (
    stack: typeof Stack,
    onChange: (change: Change | null) => void,
    onSetIsClear: (isClear: boolean) => void,
  ) => ReactNode;
  onApplyFilters: (change: Change) => void;
  /** False keeps the button on tablets. */
  isAutoApplyEnabled?: boolean;
};

const AUTO_APPLY_DELAY = 500;

/** The frame of every filter sheet: a stack of filter screens over the button that applies them. */
export function FilterStackSheet<Change>({
  id,
  getScreens,
  onApplyFilters,
  onDismiss,
  isAutoApplyEnabled = true,
  ...sheet
}: FilterStackSheetProps<Change>) {
  const colors = useAppColors();
  const themeName = useThemeName();
  const { isTablet } = useTabletContext();
  const isAutoApply = isTablet && isAutoApplyEnabled;

  const container = useRef<RootNavigation | null>(null);
  const [change, setChange] = useState<Change | null>(null);
  const [isOnRoot, setIsOnRoot] = useState(true);
  const [isCleared, setIsCleared] = useState(false);
  const [isButtonDisabled, setIsButtonDisabled] = useState(false);
  const [submit, setSubmit] = useState<(() => void) | null>(null);

  const hasDraft = !isOnRoot && !isAutoApply && !isButtonDisabled;
  useUnsavedWork(change !== null || hasDraft || isCleared);

  useAutoApply(isAutoApply && !isCleared ? change : null, onApplyFilters);

  // An equal change must not be applied twice.
  const handleChange = (next: Change | null) =>
    setChange((current) => (dequal(current, next) ? current : next));

  const handleSetIsClear = (isClear: boolean) => {
    if (isClear) showFilterClearedWarning();
    setIsCleared(isClear);
  };

  const { handleSaveRef, handleReady, handleStateChange } = useNavigationHandlers({
    navigatorName: id,
    handleSaveRef: (next) => {
      container.current = next;
    },
  });

  const handleState = (state: NavigationState | undefined) => {
    const isRoot = state?.routes.length === 1;
    setIsOnRoot(isRoot);
    // The emptied screen has been closed, and its draft is gone.
    if (isRoot) setIsCleared(false);
    handleStateChange();
  };

  const handleApply = () => {
    if (change !== null) onApplyFilters(change);
    onDismiss?.();
  };

  const handleDone = () => {
    submit?.();
    container.current?.goBack();
  };

  // An empty choice cannot be applied, so the screen stays.
  const stay = isAutoApply && isCleared ? showFilterClearedWarning : undefined;

  return (
    <BottomSheet
      isGapScreen
      withCloseButton
      theme={themeName}
      {...sheet}
      contentContainerStyle={[{ backgroundColor: colors.panel }, sheet.contentContainerStyle]}
      onDismiss={onDismiss}
      title={t('filtersCommon.title')}
    >
      <FilterProvider
        addSubmitButtonListener={setSubmit}
        isAutoApply={isAutoApply}
        setIsButtonDisabled={setIsButtonDisabled}
      >
        <SheetNavigation
          onBackPress={stay}
          onReady={handleReady}
          onStateChange={handleState}
          ref={handleSaveRef}
        >
          <Stack.Navigator
            screenLayout={guardScreen}
            screenOptions={getSheetStackOptions(colors, stay)}
          >
            {getScreens(Stack, handleChange, handleSetIsClear)}
          </Stack.Navigator>
        </SheetNavigation>
      </FilterProvider>
      {!isAutoApply &&
        (isOnRoot ? (
          <FilterBottomButton
            disabled={change === null}
            onPress={handleApply}
            title={t('filtersCommon.apply')}
          />
        ) : (
          <FilterBottomButton
            disabled={isButtonDisabled || isCleared}
            onPress={handleDone}
            title={t('filtersCommon.done')}
          />
        ))}
    </BottomSheet>
  );
}

/**
 * Applies a change after a short pause. What the user undoes within it is not applied; a choice
 * made right before the sheet closes is.
 */
function useAutoApply<Change>(change: Change | null, onApplyFilters: (change: Change) => void) {
  const apply = useEffectEvent(onApplyFilters);
  const [runLater] = useState(() => debounce((run: () => void) => run(), AUTO_APPLY_DELAY));

  useEffect(() => {
    if (change === null) runLater.cancel();
    else runLater(() => apply(change));
  }, [runLater, change]);
}
