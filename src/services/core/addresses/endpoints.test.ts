import { withQuery } from '../path';
import { buildUrl } from './buildUrl';
import { API_CONFIG } from './endpoints';

const { LOCATIONS, REPORTS, TENANT, USER, USER_ACTIVITIES } = API_CONFIG.ENDPOINTS;

test('every identifier stands where the service expects it', () => {
  expect(USER.MAIN_UPDATE_PROFILE('u', 't')).toBe('/api/tenant/t/tenantUsers/u/profile');
  expect(USER_ACTIVITIES.MAIN_ACTIVITY_BY_ID('u', 't', 'a')).toBe(
    '/api/tenants/t/tenantUsers/u/activities/a',
  );
  expect(LOCATIONS.GET_SUB_LOCATION_BY_ID('t', 's', 'a')).toBe('/api/tenants/t/adminUser/a/sub-location/s');
  expect(REPORTS.SUB.NET_PROFIT('t', 's')).toBe('/api/tenants/t/sub-location/s/reports/net-profit');
});

test('an identifier stays one segment of its path', () => {
  expect(TENANT.GET_MAIN('a/b?c=1')).toBe('/api/tenants/a%2Fb%3Fc%3D1');
  expect(buildUrl('/sales/:id/:part', { id: 'a/b' })).toBe(`${API_CONFIG.BASE_URL}/sales/a%2Fb/:part`);
});

test('a query holds what is set, encoded', () => {
  expect(withQuery('/x', { page: 0, search: 'a&b', status: '', type: undefined })).toBe(
    '/x?page=0&search=a%26b',
  );
});

test('the token joins the headers only when there is one', () => {
  expect(API_CONFIG.getHeaders('')).not.toHaveProperty('Authorization');
  expect(API_CONFIG.getHeaders('t')).toHaveProperty('Authorization', 'Bearer t');
});
