import { useEffect, useRef, useState } from 'react';
import { Keyboard, StyleSheet, TextInput } from 'react-native';

import {
  AGGridWebView,
  type AGGridWebViewProps,
  type GridHandle,
} from '@/components/grid/AGGridWebView';
import type { GridPageMessage } from '@/components/grid/gridPageTypes';
import { useKbVisible } from '@/hooks/device/useKbVisible';
import { runOnNextFrame } from '@/platform/device/appLife';
import { platformName } from '@/platform/device/device';

import { sendRows, type SymbolGridRow } from './gridRows';

type SymbolsGridPageProps = Omit<AGGridWebViewProps, 'ref' | 'data'> & {
  rows: readonly SymbolGridRow[];
  /** The codes that are ticked. */
  selected: readonly string[];
  isSelecting: boolean;
  /** Returns true if it refuses the ticked symbols. */
  onSelect?: (symbols: string[]) => boolean | void;
};

const ENTER = 13;

/** Updates a grid page when its rows or its selection change, and closes the keyboard. */
export function SymbolsGridPage({
  rows,
  selected,
  isSelecting,
  onSelect,
  onEvent,
  ...pageProps
}: SymbolsGridPageProps) {
  const page = useRef<GridHandle>(null);
  const focusTaker = useRef<TextInput>(null);
  /** The rows that were sent to the page; undefined until it has asked for them. */
  const sent = useRef<readonly SymbolGridRow[]>(undefined);
  // After the system has ended the page, it starts again and needs all data once more.
  const [starts, setStarts] = useState(0);
  const { visible: isKeyboardShown } = useKbVisible();

  useEffect(() => {
    if (!sent.current || !page.current) return;
    sendRows(page.current, sent.current, rows);
    sent.current = rows;
  }, [rows]);
  useEffect(() => {
    if (starts > 0) page.current?.setSelectedSymbols(selected);
  }, [starts, selected]);
  useEffect(() => {
    if (starts > 0) page.current?.setSelectMode(isSelecting);
  }, [starts, isSelecting]);
  useEffect(() => {
    page.current?.showHideDropArea(!isKeyboardShown);
  }, [isKeyboardShown]);

  const handleEvent = (message: GridPageMessage) => {
    if (message.type === 'onGridReady') {
      sent.current = rows;
      setStarts((count) => count + 1);
    } else if (message.type === 'onKeyPress' && message.keyCode === ENTER) {
      // The app can only close the keyboard of one of its own fields.
      focusTaker.current?.focus();
      runOnNextFrame(() => Keyboard.dismiss());
    } else if (
      message.type === 'onColumnGroupChanged' ||
      (message.type === 'onSelected' && onSelect?.(message.symbols))
    ) {
      page.current?.setSelectedSymbols(selected);
    }
    onEvent?.(message);
  };

  return (
    <>
      <AGGridWebView {...pageProps} data={rows} onEvent={handleEvent} ref={page} />
      {platformName !== 'web' && (
        <TextInput
          accessibilityElementsHidden
          importantForAccessibility="no"
          ref={focusTaker}
          style={styles.focusTaker}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({ focusTaker: { height: 0, padding: 0 } });
