import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { AlertDesk } from '../alerts/alertDesk';
import { basePrefixes } from '../bases';
import { cutPage } from '../paging';
import type { Service } from '../service';

type FeedQuery = {
  pageNo?: string;
  pageSize?: string;
  filterOnDataType?: string;
};

/** The history of notifications from the users' alerts. */
export function registerNotifications(server: FastifyInstance, service: Service, desk: AlertDesk) {
  const path = `${basePrefixes.TavrinBase}/realtime/notifications-history/alert-feeds`;
  const feedOf = (request: FastifyRequest) => desk.feedOf(service.userOf(request));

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
