import type {
  ChatPageFunctions,
  VaveZEPageInit,
  VaveZEPageMessage,
} from '@/features/chat/chatPageTypes';
import { dark, light } from '@/theme/palettes';

import { post, receive } from '../bridge';
import { create } from '../grid/dom';
import { createButton, sendAdditionalFeedback, writeAnswer } from './answer';
import { createChatService } from './service';
import type { KeptConversation, Turn } from './wire';

/** A reader within this distance of the end follows a growing answer. */
const NEAR_END = 48;

const root = document.documentElement;
const start = create('div', { className: 'start' });
const log = create('div', { attributes: { role: 'log' } });
const section = create('section', {}, start, log);
document.body.append(section);

let settings: VaveZEPageInit;
let turns: Turn[] = [];
const waitingForToken: (() => void)[] = [];

const renewToken = () =>
  new Promise<void>((resolve) => {
    waitingForToken.push(resolve);
    post<VaveZEPageMessage>({ type: 'tokenNeeded' });
  });

const service = createChatService(() => settings, renewToken);

const getHeight = () => Math.ceil(section.getBoundingClientRect().bottom + scrollY);

let lastHeight = 0;
const observer = new ResizeObserver(() => {
  const heightContainer = getHeight();
  if (scrollY + innerHeight >= lastHeight - NEAR_END) scrollTo(0, heightContainer);
  lastHeight = heightContainer;
  post<VaveZEPageMessage>({ type: 'setHeight', data: { heightContainer } });
});

/** Gives the app what another page needs to go on from here. */
function keep() {
  service.getConversation().then(
    ({ id }) => post<VaveZEPageMessage>({ type: 'conversation', data: { id, turns } }),
    () => {},
  );
}

async function answer(element: HTMLElement, turn: Turn) {
  try {
    const isNew = turn.parts.length === 0;
    const chartData = await writeAnswer(element, service, turn, settings.texts, keep);
    if (isNew) keep();
    // The app shows the chart below the last answer, so it must belong to that.
    if (!chartData || turn !== turns.at(-1)) return;
    post<VaveZEPageMessage>({
      type: 'lightChart',
      data: { chartData, heightContainer: getHeight() },
    });
  } catch {
    element.append(
      create('p', { className: 'failure', text: settings.texts.answerFailed }),
      createButton('chip', settings.texts.tryAgain, () => void answer(element, turn)),
    );
  }
}

function showTurn(turn: Turn) {
  const element = create('div', { className: 'answer' });
  start.remove();
  log.append(create('p', { className: 'question', text: turn.question }), element);
  scrollTo(0, getHeight());
  void answer(element, turn);
}

function sendMessage(question: string) {
  const turn: Turn = { question, parts: [] };
  turns.push(turn);
  keep();
  showTurn(turn);
}

async function showExamples() {
  const { askAbout, examplesFailed, tryAgain } = settings.texts;
  start.replaceChildren(create('h1', { text: askAbout }));
  try {
    const { examples } = await service.getConversation();
    start.append(...examples.map((text) => createButton('example', text, () => sendMessage(text))));
  } catch {
    start.append(
      create('p', { className: 'failure', text: examplesFailed }),
      createButton('chip', tryAgain, () => void showExamples()),
    );
  }
}

receive<ChatPageFunctions>({
  init(given) {
    const isFirst = !settings;
    settings = given;
    for (const goOn of waitingForToken.splice(0)) goOn();
    for (const [name, color] of Object.entries(given.theme === 'dark' ? dark : light)) {
      if (typeof color === 'string') root.style.setProperty(`--${name}`, color);
    }
    if (!isFirst) return;
    observer.observe(section);
    // Only this page writes it, so it is what its type says.
    const kept = given.conversation as KeptConversation | undefined;
    if (kept) {
      service.resume(kept.id);
      turns = kept.turns;
      turns.forEach(showTurn);
    } else void showExamples();
  },
  sendMessage,
  sendAdditionalFeedback,
});
