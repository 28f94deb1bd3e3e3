import { gradeParagraphs } from './crudeGrades';
import { dataSetParagraphs } from './dataCatalogue';
import { framePage } from './frame';
import { methodologyParagraphs } from './methodology';

type PlainPage = {
  /** The key of the remote configuration that holds its address. */
  setting?: string;
  title: string;
  /** HTML. */
  paragraphs: string[];
};

const mail = '<a href="mailto:support@tavrin.example">support@tavrin.example</a>';

/** The pages of text to which the app links, by the last part of their addresses. */
export const plainPages: Record<string, PlainPage> = {
  contact: {
    setting: 'url_support',
    title: 'Contact support',
    paragraphs: [
      `The support desk answers around the clock. Write to ${mail}, or call <a href="tel:+442079460142">+44 20 7946 0142</a>.`,
      'Please name the address with which you sign in, and never your password.',
    ],
  },
  'terms-of-use': {
    setting: 'url_term_of_use',
    title: 'Terms of Use',
    paragraphs: [
      'Prices, news and reports are licensed to the subscriber for use inside the subscriber’s own business. They may not be passed on or published.',
      'They are information, not advice to trade. Assessments can be corrected after they have been published.',
      'How personal data is treated is told in the <a href="privacy-policy">Privacy Policy</a>.',
    ],
  },
  'privacy-policy': {
    setting: 'url_privacy_policy',
    title: 'Privacy Policy',
    paragraphs: [
      'We keep your name, your company, your e-mail address and what you save, in order to give you the service to which you have subscribed.',
      `To see, correct or delete your data, write to ${mail}.`,
    ],
  },
  california: {
    setting: 'url_do_not_sell_my_data',
    title: 'Your privacy choices',
    paragraphs: [`We do not sell personal information. To object to its use, write to ${mail}.`],
  },
  'cookie-notice': {
    setting: 'url_cookies',
    title: 'Cookie Notice',
    paragraphs: [
      'Cookies keep you signed in and remember your choices. We ask for your consent again after six months.',
    ],
  },
  'password-reset': {
    setting: 'url_forgot_password',
    title: 'Your password',
    paragraphs: [
      'If you are signed in and know your password, choose <a href="#password">Change Password</a>.',
      `If you have forgotten it, write to ${mail}.`,
    ],
  },
  'periodic-table': {
    setting: 'periodic_table_of_oil',
    title: 'Crude grades',
    paragraphs: ['Each grade with its API gravity and its share of sulfur.', ...gradeParagraphs],
  },
  'data-catalogue': {
    title: 'Data Catalogue',
    paragraphs: ['The data sets behind the templates and the widgets.', ...dataSetParagraphs],
  },
  methodology: {
    title: 'Methodology and specifications',
    paragraphs: [...methodologyParagraphs, `Questions on an assessment go to ${mail}.`],
  },
};

export const writePlainPage = ({ title, paragraphs }: PlainPage) =>
  framePage(title, paragraphs.map((paragraph) => `<p>${paragraph}</p>`).join('\n'));
