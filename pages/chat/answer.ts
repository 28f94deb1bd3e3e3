import type { ChatPageTexts } from '@/features/chat/chatPageTexts';
import type {
  AdditionalFeedback,
  ChatChartData,
  FeedbackType,
  VaveZEPageMessage,
} from '@/features/chat/chatPageTypes';

import { post } from '../bridge';
import { create } from '../grid/dom';
import type { ChatService } from './service';
import type { AnswerPart, Feedback, Turn } from './wire';

const tell = post<VaveZEPageMessage>;

export const createButton = (className: string, text: string, onClick: () => void) =>
  create('button', { className, text, attributes: { type: 'button' }, onClick });

/** Adds the text of the feedback sheet to the rating of the answer that opened the sheet. */
let addToRating: ((feedback: AdditionalFeedback) => void) | undefined;

export const sendAdditionalFeedback = (feedback: AdditionalFeedback) => addToRating?.(feedback);

type RatingOptions = {
  service: ChatService;
  responseId: string;
  turn: Turn;
  texts: ChatPageTexts;
  /** Called once the service has a rating. */
  onRated: () => void;
};

function createRating({ service, responseId, turn, texts, onRated }: RatingOptions) {
  const failure = create('span', { className: 'failure', attributes: { role: 'alert' } });
  const retry = createButton('chip', texts.tryAgain, () => sendAgain?.());
  /** Sends what could not be sent, as its sheet has closed. */
  let sendAgain: (() => void) | undefined;
  // Requests are sent one by one: if the rating alone arrived after the text, it would replace it.
  let sending = Promise.resolve();

  const showFailure = (again?: () => void) => {
    sendAgain = again;
    failure.textContent = again ? texts.feedbackFailed : '';
    retry.hidden = !again;
  };

  const send = (feedback: Feedback, onSent?: () => void) => {
    showFailure();
    sending = sending
      .then(() => service.rate(responseId, feedback))
      .then(
        () => {
          turn.rating = feedback.rating;
          showFailure();
          onRated();
          onSent?.();
        },
        () => showFailure(() => send(feedback, onSent)),
      );
  };

  const thank = () => tell({ type: 'vaveZEShowFeedbackMessageSent' });

  const askForMore = (rating: FeedbackType) => {
    addToRating = (feedback) => send({ rating, ...feedback }, thank);
    tell({ type: 'vaveZEFeedbackAdditional', data: { type: rating } });
  };

  const choose = (rating: FeedbackType | undefined) => {
    good.setAttribute('aria-pressed', String(rating === 'positive'));
    bad.setAttribute('aria-pressed', String(rating === 'negative'));
    more.hidden = rating !== 'positive';
  };

  const more = createButton('link', texts.tellMore, () => askForMore('positive'));
  const good = createButton('chip', texts.helpful, () => {
    choose('positive');
    send({ rating: 'positive' }, thank);
  });
  const bad = createButton('chip', texts.notHelpful, () => {
    choose('negative');
    send({ rating: 'negative' });
    askForMore('negative');
  });
  choose(turn.rating);
  showFailure();

  return create('div', { className: 'rating' }, good, bad, more, failure, retry);
}

/**
 * Shows the answer to a question in the element while it arrives, or the one that is known, and
 * returns its chart. The page holds the user's token, so everything from the service is inserted as
 * text, not as HTML.
 */
export async function writeAnswer(
  element: HTMLElement,
  service: ChatService,
  turn: Turn,
  texts: ChatPageTexts,
  onRated: () => void,
) {
  const text = create('p', { className: 'text' });
  const sources = create('ol', {
    className: 'sources',
    attributes: { 'aria-label': texts.sources },
  });
  const links = create('div', { className: 'links' });
  let chart: ChatChartData | undefined;

  const show = (part: AnswerPart) => {
    if (part.type === 'text') text.append(part.text ?? '');
    if (part.type === 'chart') chart = part.chartData;
    if (part.type === 'source') {
      const open = () => tell({ type: 'sourceReportDetails', data: part.source });
      sources.append(create('li', {}, createButton('link', part.source.title, open)));
    }
    if (part.type === 'methodology') {
      const open = () => tell({ type: 'vaveZEMethodology', data: { methodologyLink: part.link } });
      links.append(createButton('link', texts.methodology, open));
    }
    if (part.type === 'contact') {
      const open = () => tell({ type: 'vaveZEEmail', data: { email: part.email } });
      links.append(createButton('link', part.email, open));
    }
    if (part.type === 'end') {
      const { responseId } = part;
      element.append(createRating({ service, responseId, turn, texts, onRated }));
    }
  };

  element.replaceChildren(text, sources, links);
  element.setAttribute('aria-busy', 'true');
  try {
    const parts: AnswerPart[] = [];
    const known = turn.parts.length > 0 && turn.parts;
    for await (const part of known || service.ask(turn.question)) {
      parts.push(part);
      show(part);
    }
    turn.parts = parts;
  } finally {
    element.removeAttribute('aria-busy');
  }
  return chart;
}
