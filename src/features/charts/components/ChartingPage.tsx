import { useState } from 'react';

import { LoadingCover } from '@/components/feedback/LoadingCover';
import { LocalPage, type LocalPageProps } from '@/platform/pages/LocalPage';

type ChartingPageProps<Functions, Message> = LocalPageProps<Functions, Message> & {
  /** The app's own loader is shown already. */
  isBusy: boolean;
};

/** The page of an interactive chart. Once it is there, it shows by itself that it loads a series. */
export function ChartingPage<Functions, Message>({
  isBusy,
  onLoadEnd,
  ...page
}: ChartingPageProps<Functions, Message>) {
  const [isLoading, setIsLoading] = useState(true);
  const [attempt, setAttempt] = useState(0);

  const handleLoadEnd = () => {
    setIsLoading(false);
    onLoadEnd?.();
  };

  return (
    <>
      <LocalPage {...page} key={attempt} onLoadEnd={handleLoadEnd} />
      <LoadingCover isLoading={isLoading && !isBusy} onRetry={() => setAttempt(attempt + 1)} />
    </>
  );
}
