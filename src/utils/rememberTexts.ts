/** Whether a text needs a parser. */
export const hasMarkup = (text: string): boolean => /[<&]/.test(text);

/** The texts of a few screens. */
const MOST = 300;

/**
 * Keeps the last answers of a function about markup, because lists draw the same texts again and
 * again while they scroll. Text without markup is quicker to read than to find. Nobody may change an
 * answer.
 */
export function rememberTexts<Answer extends object | string>(answer: (text: string) => Answer) {
  const answers = new Map<string, Answer>();
  return (text: string): Answer => {
    if (!hasMarkup(text)) return answer(text);
    const found = answers.get(text) ?? answer(text);
    answers.delete(text);
    answers.set(text, found);
    const [oldest] = answers.keys();
    if (answers.size > MOST && oldest !== undefined) answers.delete(oldest);
    return found;
  };
}
