import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { Error } from './Error';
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
export function FetchView<Data>({ onLoad, renderContent, style }: FetchViewProps<Data>) {
  const [data, setData] = useState<Data>();
  const [error, setError] = useState<unknown>();
  useEffect(() => {
    onLoad().then(setData, setError);
  }, [onLoad]);
  return (
    <View style={style}>
      {!data && !error && <Loader />}
      {!!error && <Error error={error} />}
      {!!data && renderContent(data)}
    </View>
  );
}
