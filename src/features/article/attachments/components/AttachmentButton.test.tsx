import { fireEvent, screen } from '@testing-library/react-native';

import type { ReportsDownloadMenuOptionsProps } from '@/features/documents/menus/ReportsDownloadMenuOptions';
import { NavigationService } from '@/hub/NavigationService';
import type { ShownOverlay } from '@/hub/overlays';
import { renderComponent } from '@/testing/renderComponent';

import { AttachmentButton } from './AttachmentButton';

test('the menu offers the documents of an article, not its picture, and each keeps its place', () => {
  const shown: ShownOverlay[] = [];
  NavigationService.initOverlayRef({
    show: (request) => shown.push(request),
    hide: () => {},
    setFormsAside: () => {},
    returnForms: () => {},
    updateParams: () => {},
    activeOverlays: [],
  });
  const onDownloadDocument = jest.fn();
  renderComponent(
    <AttachmentButton
      handleMimePress={() => {}}
      loading={-1}
      mimeData={['pdf', 'Thumbnail', 'pdf'].map((MimeType, place) => ({
        Id: `${place}`,
        MimeType,
      }))}
      onDownloadDocument={onDownloadDocument}
    />,
  );
  fireEvent.press(screen.getByRole('button', { name: 'download 2 pdf' }));

  const [menu] = shown;
  expect(menu?.params).toMatchObject({
    title: 'Attachments (2)',
    props: { mimeData: [{ Id: '0' }, { Id: '2' }] },
  });
  const props = menu?.params?.props as ReportsDownloadMenuOptionsProps | undefined;
  props?.onDownloadDocument('pdf', 1);
  expect(onDownloadDocument).toHaveBeenCalledWith('pdf', 2);
});
