import type { FastifyInstance, FastifyRequest } from 'fastify';

import { basePrefixes } from '../bases';
import { createNotifications, type Notification } from '../data/notifications';
import { cutPage } from '../paging';
import type { Service } from '../service';

type FeedQuery = {
  pageNo?: string;
  pageSize?: string;
  filterOnDataType?: string;
};

/** The history of what the users' alerts have brought them. */
export function registerNotifications(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.TavrinBase}/realtime/notifications-history/alert-feeds`;
  const feeds = service.memory.keep(() => new Map<number, Notification[]>());

  function feedOf(request: FastifyRequest) {
    const { uid } = service.userOf(request);
    const feed = feeds.current.get(uid) ?? createNotifications(service.library, Date.now());
    feeds.current.set(uid, feed);
    return feed;
  }

  server.get<{ Querystring: FeedQuery }>(path, async (request) => {
    const { pageNo = '1', pageSize = '100', filterOnDataType } = request.query;
    const wanted = feedOf(request).filter(
      ({ dataType }) => !filterOnDataType || dataType.toLowerCase() === filterOnDataType,
    );
    const page = cutPage(wanted, { page: Number(pageNo), pageSize: Number(pageSize) });
    return {
      metadata: { page: page.Page, totalPages: page.TotalPages, total: page.TotalRecordCount },
      results: page.Items,
    };
  });

  server.get(`${path}/count`, async (request) => ({
    count: feedOf(request).filter(({ read }) => !read).length,
  }));

  server.put<{ Querystring: { notificationId?: string }; Body: { read?: boolean } }>(
    `${path}/update`,
    async (request) => {
      const { notificationId } = request.query;
      const { read = true } = request.body;
      feedOf(request)
        .filter(({ id }) => id === notificationId)
        .forEach((notification) => (notification.read = read));
      return { notificationId, read };
    },
  );

  server.put<{ Body: { notificationIds?: string[]; readFlag?: boolean; updateAll?: boolean } }>(
    path,
    async (request) => {
      const { notificationIds = [], readFlag = true, updateAll } = request.body;
      feedOf(request)
        .filter(({ id }) => updateAll || notificationIds.includes(id))
        .forEach((notification) => (notification.read = readFlag));
      return { readFlag };
    },
  );
}
