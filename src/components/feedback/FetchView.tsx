import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';

import { runOnNextFrame } from '@/platform/device/appLife';

import { Error } from './Error';
import { fetchViewFail } from './fetchViewFail';
import { Loader } from './Loader';

export type FetchViewProps<Data> = {
  /** Keep it stable between renders: a new function means a new load. */
  onLoad: () => Promise<Data>;
  renderContent: (data: NonNullable<Data>) => ReactNode;
  onDataLoaded?: (data: Data) => void;
  onError?: () => void;
  /** Also shows an in-app notice when a load fails. */
  showErrorNotifications?: boolean;
  style?: StyleProp<ViewStyle>;
  loaderStyle?: StyleProp<ViewStyle>;
  errorStyle?: StyleProp<ViewStyle>;
};

/** Loads once and shows the loader, the failure with a retry, or the content. */
export function FetchView<Data>({
  onLoad,
  renderContent,
  onDataLoaded,
  onError,
  showErrorNotifications = false,
  style,
  loaderStyle,
  errorStyle,
}: FetchViewProps<Data>) {
  const dispatch = useDispatch();
  const [attempt, setAttempt] = useState(0);
  // A new object starts a new load.
  const request = useMemo(
    () => ({ onLoad, onDataLoaded, onError, showErrorNotifications, attempt }),
    [onLoad, onDataLoaded, onError, showErrorNotifications, attempt],
  );
  const [data, setData] = useState<Data>();
  const [settled, setSettled] = useState<{ request: object; error?: unknown }>();

  useEffect(() => {
    let isNewest = true;
    const load = async () => {
      try {
        const loaded = await request.onLoad();
        if (isNewest) {
          setData(() => loaded);
          setSettled({ request });
        }
        request.onDataLoaded?.(loaded);
      } catch (error) {
        request.onError?.();
        if (isNewest) setSettled({ request, error });
        if (request.showErrorNotifications) dispatch(fetchViewFail(error));
      }
    };
    runOnNextFrame(() => void load());
    return () => {
      isNewest = false;
    };
  }, [request, dispatch]);

  if (settled?.request !== request) {
    return (
      <View style={style}>
        <Loader style={[styles.loader, loaderStyle]} />
      </View>
    );
  }
  return (
    <View style={style}>
      {'error' in settled && (
        <Error error={settled.error} onRetry={() => setAttempt(attempt + 1)} style={errorStyle} />
      )}
      {data ? renderContent(data) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  loader: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
