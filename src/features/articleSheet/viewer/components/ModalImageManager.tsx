import { type Ref, useImperativeHandle, useState } from 'react';

import type { ModalImageManagerHandle, ModalImageRequest, ModalMediaRequest } from '@/hub/hosts';

import { ModalImageView } from './ModalImageView';
import { ModalMediaView } from './ModalMediaView';

type Requests = { image?: ModalImageRequest; media?: ModalMediaRequest };

const none: Requests = {};

/**
 * The app's full-screen viewer, for a picture or for a film or recording. The film or recording
 * wins.
 */
export function ModalImageManager({ ref }: { ref?: Ref<ModalImageManagerHandle> }) {
  const [{ image, media }, setRequests] = useState(none);
  const hide = () => setRequests(none);

  useImperativeHandle(ref, () => ({
    show: (request) => setRequests((held) => ({ ...held, image: request })),
    play: (request) => setRequests((held) => ({ ...held, media: request })),
    hide,
    isOpen: Boolean(image || media),
  }));

  const dismiss = () => {
    hide();
    image?.onDismiss?.();
    media?.onDismiss?.();
  };

  if (media?.safeURL && media.mimeType) return <ModalMediaView {...media} onDismiss={dismiss} />;
  if (!image?.imageId) return null;
  return <ModalImageView key={image.imageId} {...image} onDismiss={dismiss} />;
}
