import { useQuery } from '@tanstack/react-query';

import { chatDisclaimerApi } from './service';

/** The sections of the disclaimer, asked for anew each time that it is shown. */
export function useChatDisclaimer() {
  const { data, isFetching, error } = useQuery({
    queryKey: ['chatDisclaimer'],
    queryFn: chatDisclaimerApi.getDisclaimerContent,
    retry: false,
    // The loader would take the text away from a reader who comes back to the app.
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
  return {
    chatDisclaimerContent: data,
    isChatDisclaimerLoading: isFetching,
    isChatDisclaimerError: error,
  };
}
