import type { FastifyInstance } from 'fastify';
import { basePrefixes } from '../bases';
import { makeDocument, mimeTypes, type FileKind } from '../data/files/makeDocument';
import { makeInfographic, makePicture } from '../data/pictures/makePicture';
import { Refusal, type Service } from '../service';

interface ById {
  Params: { id: string };
}

/** Pictures of articles, infographics, and attached documents. */
export function registerMedia(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.Tavrin}/news/v1/search`;

  server.get<ById>(`${path}/image/:id`, async ({ params: { id } }) => {
    const article = service.newsroom.current.find(id);
    const picture = article?.picture ? makeInfographic(article) : makePicture(id, Date.now());
    if (!picture) throw new Refusal(404, `There is no picture ${id}`);
    return typeof picture === 'string'
      ? { ContentType: 'image/svg+xml', Content: Buffer.from(picture).toString('base64') }
      : { ContentType: 'image/png', Content: picture.toString('base64') };
  });

  server.get<ById>(`${path}/stream/:id`, async ({ params: { id } }, reply) => {
    const article = service.newsroom.current.articles.find(({ item }) =>
      item.LinkFragment.some(({ Link }) => Link === id),
    );
    const link = article?.item.LinkFragment.find(({ Link }) => Link === id);
    const kind = (Object.keys(mimeTypes) as FileKind[]).find(
      (name) => mimeTypes[name] === link?.LinkMimeType,
    );
    if (!article || !link || !kind) throw new Refusal(404, `There is no document ${id}`);
    const { item, market, time } = article;
    return reply.type(mimeTypes[kind]).send(
      makeDocument(kind, {
        id,
        title: link.LinkDescription,
        subtitle: item.Headline,
        body: article.write().Body,
        market,
        time,
      }),
    );
  });
}
