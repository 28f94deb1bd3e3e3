import { describeAttachments } from '@/features/article/attachments/components/AttachmentButton';
import { getImageIds } from '@/features/article/images/getImageIds';
import { initialNewsDetailsItem } from '@/features/article/newsDetails';
import { toFileName } from '@/records/documents/fileNames';

import { getArticleTags } from './components/getArticleTags';
import { getOpening } from './components/getOpening';
import { readPageMessage } from './components/readPageMessage';
import { getCorrectCurrentIndex } from './sheets/pager/NewsDetailsList';
import { convertItem } from './viewModels';

const touch = { eventName: 'touchstart', payload: { isInsideTable: true } };

test.each([
  [touch, true],
  [{ eventName: 'refreshHeight', payload: { type: 'load', height: 812.5 } }, true],
  [{ eventName: 'refreshHeight', payload: { type: 'load', height: '812' } }, false],
  [{ eventName: 'refreshHeight', payload: { type: 'load', height: Number.NaN } }, false],
  [{ eventName: 'image', payload: { id: { toString: 'x' } } }, false],
  [{ eventName: 'constructor', payload: {} }, false],
  [{ eventName: 'image' }, false],
  ['image', false],
  [null, false],
])('of the page of a text %j is heard: %s', (message, isHeard) => {
  expect(readPageMessage(message)).toEqual(isHeard ? message : undefined);
});

test.each([
  ['pdf', 'pdf', false, false],
  ['xls', 'xlsx', false, false],
  ['pdf pdf', 'pdf', false, true],
  ['xls xlsx', 'xlsx', false, true],
  ['pdf png', 'pdf', true, true],
  ['csv xlsx', 'csv', true, true],
  ['docx pptx', 'docx', false, true],
  ['pdf Thumbnail', 'pdf', false, false],
  ['Video pdf', undefined, undefined, undefined],
  ['', undefined, undefined, undefined],
])('attachments "%s"', (types, mimeType, isMixed, isMultiple) => {
  const links = types.split(' ').map((MimeType) => ({ Link: 'x', MimeType }));
  expect(describeAttachments(links)).toEqual(mimeType && { mimeType, isMixed, isMultiple });
});

test.each([
  ['Q3 report (final).pdf', 'Q3_report_final_pdf'],
  ['Relatório/Açúcar', 'Relat_rio_A_car'],
  ['3月铜产量（初值）', '3月铜产量_初值_'],
  ['?!', '_'],
])('the attachment "%s" is saved as %s', (name, expected) => {
  expect(toFileName(name)).toBe(expected);
});

test.each([
  [4, 9, 9, 4],
  [-1, 9, 9, 8],
  [-1, 3, 9, 3],
  [-1, 0, 0, 0],
])('article at %i, last shown at %i of now %i: page %i', (found, last, length, expected) => {
  expect(getCorrectCurrentIndex(found, last, length)).toBe(expected);
});

test.each([
  [{ importantStory: '1', contentType: 'Spotlight' }, ['Flash', 'Spotlight', 'Chile', 'Copper']],
  [{ importantStory: '0', contentType: 'News' }, ['Chile', 'Copper']],
  [{ contentType: 'Alt Analysis', isOldArticle: true }, ['AltView', 'Chile']],
])('an article that is %j has the tags %j', (parts, tags) => {
  const page = convertItem(initialNewsDetailsItem, []);
  const article = { ...page, geography: ['Chile'], commodities: ['Copper'], ...parts };
  expect(getArticleTags(article)).toEqual(tags);
});

test.each([
  [
    '<p>One <b>two</b></p>\n<p>Three</p><h3>Four</h3><p>Five</p>',
    '<p>One <b>two</b></p>\n<p>Three</p>',
  ],
  ['<p>One</p><p><img id="a"></p>', '<p>One</p>'],
  ['<table></table><p>One</p>', ''],
  ['One<p>Two</p>', ''],
  ['<p>A<p>B &amp; c<table></table>', '<p>A<p>B &amp; c'],
  ['<p>A</p>Loose <p>B</p>', '<p>A</p>'],
])('%j opens with %j', (html, opening) => expect(getOpening(html)).toBe(opening));

test('pictures are found wherever they stand, each once', () => {
  const html = '<div><img id="a"/><p><image id="b"></image><img src="x"></p><img id="a"></div>';
  expect(getImageIds(html)).toEqual(['a', 'b']);
});
