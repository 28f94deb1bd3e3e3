import { post, receive } from '../bridge';

type Media = {
  mediaLink: string;
  mediaType: 'Video' | 'Podcast';
};

function createPlayer({ mediaLink, mediaType }: Media): HTMLMediaElement {
  const player = document.createElement(mediaType === 'Podcast' ? 'audio' : 'video');
  player.controls = true;
  player.preload = 'metadata';
  player.setAttribute('playsinline', '');
  player.src = mediaLink;
  return player;
}

receive({
  /** Shows a player for a video or audio file, in place of an earlier one. */
  init(media: Media) {
    const player = createPlayer(media);
    player.addEventListener('loadedmetadata', () =>
      post({ type: 'onMediaPlayerReady', data: true }),
    );
    player.addEventListener('error', () => post({ type: 'onMediaPlayerError' }));
    document.body.replaceChildren(player);
  },
});
