import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';

import { suggestionProps } from '@/components/inputs/fieldGroup';
import type { InputHandle } from '@/components/inputs/Input';
import { keepFieldFocus } from '@/components/inputs/keepFieldFocus';
import { SearchInput } from '@/components/inputs/SearchInput';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { AppConstants } from '@/constants/appConstants';
import {
  getEnhancedSearchState,
  getSearchHeader,
  getSearchText,
} from '@/features/search/selectors';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useBackButton } from '@/hooks/useBackButton';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { returnToField } from '@/platform/accessibility/returnToField';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { inputValidation } from '@/utils/inputValidation';

import { useIsFlatPhone } from '../useIsFlatPhone';
import { useSearchField } from '../useSearchField';
import { EnhancedSearch, useIsEnhancedSearchOffered } from './EnhancedSearch';
import { type ControlsTab, SearchControls } from './recent/SearchControls';

/** The props of the content under the search field: how much of its top the field covers. */
export type UnderField = { top: number };

export type SearchScreenBaseProps = {
  searchPlaceholder: string;
  /** Drawn while the field has a text and not the focus. */
  renderResults: (place: UnderField) => ReactNode;
  /** Drawn while the field has the focus. */
  renderAutoCompleteList?: (place: UnderField) => ReactNode;
  /** Stands between the field and the results. */
  resultsBar?: ReactNode;
  /** False offers the recent searches alone. */
  withSavedSearch?: boolean;
};

/** An offset at which both bars are hidden. */
const COLLAPSED = 120;

/** The body of every tab: the shared search field, and the content below it. */
export function SearchScreenBase(props: SearchScreenBaseProps) {
  const isInFront = useIsFocused();
  const [activeTab, setActiveTab] = useState<ControlsTab>('recent');
  const search = JSON.stringify([useSelector(getSearchText), useSelector(getEnhancedSearchState)]);
  const [shown, setShown] = useState<string>();
  // Results stay while the reader is elsewhere, unless another tab searches for something else.
  if (!isInFront && shown !== search) return null;
  return (
    <Body
      {...props}
      activeTab={activeTab}
      onResultsChange={(hasResults) => setShown(hasResults ? search : undefined)}
      setActiveTab={setActiveTab}
    />
  );
}

type BodyProps = SearchScreenBaseProps & {
  activeTab: ControlsTab;
  setActiveTab: (tab: ControlsTab) => void;
  /** Called with whether results are on the screen. */
  onResultsChange: (hasResults: boolean) => void;
};

function Body({
  searchPlaceholder,
  renderResults,
  renderAutoCompleteList,
  resultsBar,
  withSavedSearch = true,
  activeTab,
  setActiveTab,
  onResultsChange,
}: BodyProps) {
  const styles = useThemeStyle(styleCreator);
  const { fieldText, searchText, type, tell } = useSearchField();
  const hasBars = useSelector(getSearchHeader);
  const hasEnhancedSearch = useIsEnhancedSearchOffered();
  const isFlat = useIsFlatPhone();
  const [isScreenReaderOn, isReachable] = useAccessibility();
  const { headerTopPosition, setScrollHeaderY, setScrollTabY } = useHeaderAnimation();
  const barsHeight = useHeaderHeight({ withHeaderMargin: hasBars, withTabBar: hasBars });
  const field = useRef<InputHandle>(null);
  const results = useRef<View>(null);
  const suggestions = useRef<View>(null);
  const [isTyping, setIsTyping] = useState(false);
  const [isRenaming, setIsRenaming] = useState(false);
  const [fieldHeight, setFieldHeight] = useState(FIELD_HEIGHT);

  // In landscape on a phone, there is no space for the bars beside the keyboard.
  const isCramped = isFlat && hasBars && (isTyping || isRenaming);
  const placeBars = useEffectEvent(() => {
    setScrollHeaderY(isCramped ? COLLAPSED : 0);
    setScrollTabY(isCramped ? COLLAPSED : 0);
  });
  useEffect(() => placeBars(), [isCramped, isTyping]);

  const isRefused = inputValidation.checkInjection(searchText);
  const hasResults = !isTyping && searchText !== '' && !isRefused;
  useEffect(() => {
    onResultsChange(hasResults);
    return () => onResultsChange(false);
  }, [hasResults, onResultsChange]);

  const isFieldAway = isFlat && isRenaming;
  const top = isScreenReaderOn || isCramped ? 0 : barsHeight + fieldHeight;
  const leave = () => {
    tell();
    setIsTyping(false);
    // The return key leaves the field for nothing, and the results are drawn only now.
    returnToField({ focus: () => results.current?.focus() });
  };
  // The suggestions have covered the results, which a keyboard reaches only through the field.
  useBackButton(() => {
    field.current?.blur();
    leave();
  }, isTyping);

  return (
    <SafeAreaView
      accessibilityElementsHidden={!isReachable}
      edges={['left', 'right']}
      importantForAccessibility={isReachable ? 'auto' : 'no-hide-descendants'}
      style={styles.fill}
    >
      <KeyboardAvoidingView iosOffset={0} style={styles.fill}>
        <Animated.View
          style={[
            styles.head,
            !isCramped && { paddingTop: barsHeight },
            !isCramped && !isScreenReaderOn && [styles.floating, { top: headerTopPosition }],
            isFieldAway && styles.away,
          ]}
        >
          <View
            onLayout={({ nativeEvent }) => setFieldHeight(nativeEvent.layout.height)}
            style={[styles.field, isFlat && styles.flatField]}
          >
            {hasEnhancedSearch && <EnhancedSearch />}
            <SearchInput
              errorWhenFocused
              error={isRefused ? t('common.error.containRoundBrackets') : ''}
              inputContainerStyle={isFlat && styles.flatFrame}
              maxLength={AppConstants.MAX_INPUT_CHARS}
              onBlur={leave}
              onChangeText={type}
              onCleanItems={leave}
              onFocus={() => setIsTyping(true)}
              placeholder={searchPlaceholder}
              ref={field}
              suggestions={suggestions}
              testID="search-input"
              value={fieldText}
            />
            {hasResults && resultsBar}
          </View>
        </Animated.View>
        {isTyping && (
          <View
            {...suggestionProps}
            ref={(view) => {
              suggestions.current = view;
              keepFieldFocus(view);
            }}
            style={styles.fill}
          >
            {renderAutoCompleteList?.({ top })}
          </View>
        )}
        {hasResults && (
          <View
            aria-label={searchText}
            ref={results}
            role="group"
            style={styles.results}
            tabIndex={-1}
          >
            {renderResults({ top })}
          </View>
        )}
        {!isTyping && searchText === '' && (
          <SearchControls
            activeTab={activeTab}
            focusToInput={() => field.current?.focus()}
            onItemPress={type}
            onRenamingChange={setIsRenaming}
            setActiveTab={setActiveTab}
            showOnlyRecent={!withSavedSearch}
            top={top}
          />
        )}
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

/** The height of the field until it has been measured. */
const FIELD_HEIGHT = 82;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    fill: { flex: 1 },
    results: { flex: 1, outlineStyle: 'solid', outlineWidth: 0 },
    head: { zIndex: 2, backgroundColor: colors.background },
    floating: { position: 'absolute', right: 0, left: 0 },
    away: { display: 'none' },
    field: { padding: 2 * metrics.gridStep, paddingBottom: metrics.gridStep },
    flatField: { paddingTop: metrics.gridStep },
    flatFrame: { height: 44 },
  });
