import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { LoadType } from '@/constants/contentEnums';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useTopic } from '@/hooks/useTopic';
import { metrics } from '@/theme/metrics';

import { Loader } from '../feedback/Loader';
import { RetryLine } from '../feedback/RetryLine';
import { Icon } from '../pictures/Icon';

type PagingFooterProps = {
  loadType: LoadType;
  /** The last page load failed: it is repeated by the reload icon, or once a connection is found. */
  loadFailed: boolean;
  onLoad?: (loadType: LoadType) => void;
  loaderStyle?: StyleProp<ViewStyle>;
  /** Says what the list lacks, where nothing loads or offers another try. */
  missing?: string;
};

/** What stands after the last row of a paged list. */
export function PagingFooter(props: PagingFooterProps) {
  const { loadType, loadFailed, onLoad, loaderStyle, missing } = props;
  const colors = useAppColors();
  const { isOfflineMode } = useOfflineModeInfo();
  const loadAgain = () => onLoad?.(LoadType.PageLoad);
  useTopic('connection-found', loadAgain, loadFailed);

  const end = missing ? <RetryLine message={missing} /> : null;
  if (isOfflineMode) return end;
  if (loadFailed) {
    // In a browser the footer's parent is a plain block, which does not centre its content.
    return (
      <View>
        <Icon
          color={colors.headText}
          containerStyle={styles.reload}
          name="MaterialCommunityIcons/reload"
          onPress={loadAgain}
          size={24}
        />
      </View>
    );
  }
  if (loadType !== LoadType.PageLoad) return end;
  return <Loader style={[styles.loader, loaderStyle]} />;
}

const styles = StyleSheet.create({
  reload: { alignSelf: 'center', padding: 2 * metrics.gridStep },
  loader: { padding: 2 * metrics.gridStep },
});
