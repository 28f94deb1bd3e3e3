import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';

import articlePage from '@/../assets/pages/article.html';
import { t } from '@/i18n/t';
import { runAfterInteractions } from '@/platform/device/appLife';
import { LocalPage } from '@/platform/pages/LocalPage';
import { unseenStyle } from '@/platform/pages/unseenStyle';
import { isLoggedIn } from '@/store/user/selectors';

/** By then the first screen has loaded. */
const DELAY = 2000;

/**
 * A hidden page without a text. The pages of articles run in a process of their own; while it is
 * alive, the next article opens four times as fast.
 */
export function SpareArticlePage() {
  const isSignedIn = useSelector(isLoggedIn);
  const [isWanted, setIsWanted] = useState(false);

  useEffect(() => {
    if (!isSignedIn) return undefined;
    let cancel = () => {};
    const timer = setTimeout(() => {
      cancel = runAfterInteractions(() => setIsWanted(true));
    }, DELAY);
    return () => {
      clearTimeout(timer);
      cancel();
    };
  }, [isSignedIn]);

  if (!isWanted || !isSignedIn) return null;
  return (
    <View aria-hidden style={unseenStyle}>
      <LocalPage source={articlePage} title={t('news.title')} />
    </View>
  );
}
