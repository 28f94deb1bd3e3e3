import { FetchView, type FetchViewProps } from '@/components/feedback/FetchView';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { metrics } from '@/theme/metrics';

/** Loads the data of a tab and then shows it, below the strip that lies over it. */
export function TabContent<Data>(props: Pick<FetchViewProps<Data>, 'onLoad' | 'renderContent'>) {
  const [isScreenReaderOn] = useAccessibility();
  const marginTop = isScreenReaderOn ? 0 : metrics.tabBarHeight;
  return <FetchView {...props} showErrorNotifications style={{ flex: 1, marginTop }} />;
}
