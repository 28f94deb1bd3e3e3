import { AttachmentButton } from '@/features/article/attachments/components/AttachmentButton';
import { useAttachmentDownload } from '@/features/article/attachments/useAttachmentDownload';
import { getPlainText } from '@/records/articles/newsItemSummary';
import type { LinkFragment, NewsSearchItem } from '@/records/articles/types';

type CardAttachmentsProps = {
  item: NewsSearchItem;
  links: LinkFragment[];
  /** The place of the card, for the usage events. */
  location?: string;
};

/** The button on a card that downloads the article's attachments. */
export function CardAttachments({ item, links, location }: CardAttachmentsProps) {
  const article = { id: item.Id, updateDate: item.UpdatedDate ?? '', LinkFragment: links };
  const { loading, download } = useAttachmentDownload(article, location);

  return (
    <AttachmentButton
      handleMimePress={download}
      loading={loading}
      mimeData={links}
      onDownloadDocument={download}
      reportTitle={getPlainText(item.Headline)}
    />
  );
}
