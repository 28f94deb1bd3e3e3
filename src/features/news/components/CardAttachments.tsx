import { AttachmentButton } from '@/features/article/attachments/components/AttachmentButton';
import { useAttachmentDownload } from '@/features/article/attachments/useAttachmentDownload';
import type { LinkFragment, NewsSearchItem } from '@/records/articles/types';

type CardAttachmentsProps = {
  item: NewsSearchItem;
  links: LinkFragment[];
  /** Where the card stands, for the usage events. */
  location?: string;
};

/** Downloads what is attached to an article from its card. */
export function CardAttachments({ item, links, location }: CardAttachmentsProps) {
  const article = { id: item.Id, updateDate: item.UpdatedDate ?? '', LinkFragment: links };
  const { loading, download } = useAttachmentDownload(article, location);

  return (
    <AttachmentButton
      handleMimePress={download}
      loading={loading}
      mimeData={links}
      onDownloadDocument={download}
      reportTitle={item.Headline}
    />
  );
}
