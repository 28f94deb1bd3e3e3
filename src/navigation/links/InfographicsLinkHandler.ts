import { ContentType } from '@/constants/contentEnums';
import { NavigationService } from '@/hub/NavigationService';
import { getPlainText } from '@/records/articles/newsItemSummary';

import { findContent } from './findContent';
import { type LinkHandler, MissingContent, type OpenFound } from './LinkHandler';
import { readDocumentId } from './safeIds';

export class InfographicsLinkHandler implements LinkHandler {
  readonly id: string;

  constructor(text: string) {
    this.id = readDocumentId(text) ?? '';
  }

  handle = async (open: OpenFound) => {
    const [item] = await findContent(this.id, {
      subject: [],
      sector: [],
      geography: [],
      commodity: [],
      richMediaImageTitle: [],
      contentType: [ContentType.Infographic],
    });
    if (!item) throw new MissingContent();
    open(getPlainText(item.Headline), () => {
      // It lies above everything that is open, but not above a film.
      const viewer = NavigationService.getModalImageManager();
      viewer?.hide();
      viewer?.show({ imageId: this.id, item });
    });
  };

  /** There are no pushes for infographics. */
  handleInAppPreview = async () => {
    throw new Error('Not applicable');
  };
}
