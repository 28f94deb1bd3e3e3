import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { makeDocument, type DocumentSubject } from '../data/files/makeDocument';
import { mimeTypes, type FileKind } from '../data/files/mimeTypes';
import { markets } from '../data/markets/markets';
import { makeInfographic, makePicture } from '../data/pictures/makePicture';
import type { Library } from '../library';
import { Refusal, type Service } from '../service';

type ById = {
  Params: { id: string };
};

type Document = Omit<DocumentSubject, 'id'> & { mimeType?: string };

/** Finds the content of a document: an attachment, an issue of a report or a well's file. */
export function findDocument(id: string, library: Library): Document | undefined {
  for (const { item, market, time, write } of library.newsroom.articles) {
    const link = item.LinkFragment.find(({ Link }) => Link === id);
    if (link) {
      const { LinkDescription: title, LinkMimeType: mimeType } = link;
      return { mimeType, title, subtitle: item.Headline, body: write().Body, market, time };
    }
  }
  for (const { item, publication, time } of library.reports) {
    const files = item.PublicationGrouping;
    const file = item.Id === id ? files[0] : files.find(({ Id }) => Id === id);
    if (file) {
      const { name, market, summary } = publication;
      const articles = library.newsroom.articles
        .filter(
          (one) =>
            one.market === market && one.time <= time && one.item.Properties.Language === 'English',
        )
        .slice(0, 8);
      const bodies = articles.map(
        (article) => `<h2>${article.item.Headline}</h2>${article.write().Body}`,
      );
      const body = [`<p>${summary}</p>`, ...bodies].join('');
      const subtitle = item.CoverDate.slice(0, 10);
      return { mimeType: file.MimeType, title: name, subtitle, body, market, time };
    }
  }
  const document = library.upstreamDocuments.find(({ item }) => item.Id === id);
  const [market] = markets;
  if (!document || !market) return undefined;
  const { WellIdentifier, DocumentType, SubDocumentType, Country, MimeType } = document.item;
  return {
    mimeType: MimeType,
    title: `${WellIdentifier}: ${SubDocumentType}`,
    subtitle: `${DocumentType}, ${Country}`,
    body: `<p>Filed with the authorities of ${Country} for well ${WellIdentifier}.</p>`,
    market,
    time: document.time,
  };
}

/** Pictures of articles, infographics, and the files of attachments, reports and wells. */
export function registerMedia(server: FastifyInstance, { library }: Service) {
  const path = `${basePrefixes.Tavrin}/news/v1/search`;

  server.get<ById>(`${path}/image/:id`, async ({ params: { id } }) => {
    const article = library.newsroom.find(id);
    const picture = article?.picture ? makeInfographic(article) : makePicture(id, Date.now());
    if (!picture) throw new Refusal(404, `There is no picture ${id}`);
    return typeof picture === 'string'
      ? { ContentType: 'image/svg+xml', Content: Buffer.from(picture).toString('base64') }
      : { ContentType: 'image/png', Content: picture.toString('base64') };
  });

  server.get<ById>(`${path}/stream/:id`, async ({ params: { id } }, reply) => {
    const { mimeType, ...subject } = findDocument(id, library) ?? {};
    const kind = (Object.keys(mimeTypes) as FileKind[]).find(
      (name) => mimeTypes[name] === mimeType,
    );
    if (!kind || !('title' in subject)) throw new Refusal(404, `There is no document ${id}`);
    return reply
      .type(mimeTypes[kind])
      .send(makeDocument(kind, { id, ...subject }, library.archive));
  });
}
