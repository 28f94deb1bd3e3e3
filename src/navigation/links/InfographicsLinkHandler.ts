import { ContentType } from '@/constants/contentEnums';
import { NavigationService } from '@/hub/NavigationService';

import { findContent } from './findContent';
import type { LinkHandler } from './LinkHandler';
import { readDocumentId } from './safeIds';

export class InfographicsLinkHandler implements LinkHandler {
  readonly id: string;

  constructor(text: string) {
    this.id = readDocumentId(text) ?? '';
  }

  handle = async (isNewest: () => boolean) => {
    const items = await findContent(this.id, {
      subject: [],
      sector: [],
      geography: [],
      commodity: [],
      richMediaImageTitle: [],
      contentType: [ContentType.Infographic],
    });
    const [item] = items;
    if (item && items.length === 1 && isNewest()) {
      NavigationService.getModalImageManager()?.show({ imageId: this.id, item });
    }
  };

  /** There are no pushes for infographics. */
  handleInAppPreview = async () => {
    throw new Error('Not applicable');
  };
}
