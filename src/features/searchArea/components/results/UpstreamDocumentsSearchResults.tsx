import { KeyType } from '@/features/search/keyTypes';
import { UpstreamDocumentItem } from '@/features/upstreamDocuments/components/UpstreamDocumentItem';
import { upstreamFilterSheet } from '@/features/upstreamDocuments/components/upstreamFilterSheet';

import type { UnderField } from '../SearchScreenBase';
import { SearchButtons } from './SearchButtons';
import { SearchResults } from './SearchResults';

export function UpstreamDocumentsSearchResults({ top }: UnderField) {
  return (
    <SearchResults
      keyField="Id"
      keyType={KeyType.UpstreamDocuments}
      renderItem={({ item }) => <UpstreamDocumentItem item={item} />}
      top={top}
    >
      <SearchButtons {...upstreamFilterSheet} keyType={KeyType.UpstreamDocuments} />
    </SearchResults>
  );
}
