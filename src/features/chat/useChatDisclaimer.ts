import { useQuery } from '@tanstack/react-query';

import { chatDisclaimerApi } from './service';

/** The sections of the disclaimer, loaded each time it is shown. */
export function useChatDisclaimer() {
  const { data, isFetching, error, refetch } = useQuery({
    queryKey: ['chatDisclaimer'],
    queryFn: chatDisclaimerApi.getDisclaimerContent,
    // The loader would replace the text when the user comes back to the app.
  });
  return {
    chatDisclaimerContent: data,
    isChatDisclaimerLoading: isFetching,
    isChatDisclaimerError: error,
    retry: () => void refetch(),
  };
}
