import {Constants} from 'App/config/Constants';
import {settingsActions} from 'App/store/settings';
import {developerBindings} from './developer';
import {flushPromises, mockClientError, mockSuccess, startTestStore} from './testStore';

const start = (api: Parameters<typeof startTestStore>[0]) =>
  startTestStore(api, ...developerBindings);

describe('developer settings', () => {
  const selectTestServer = () => {
    const server = jest.fn();
    const {store} = start({setTestServer: server, getBaseUrl: () => 'https://test/api/v3'});
    store.dispatch(settingsActions.setTestServer('https://test'));
    return {server, store};
  };

  test('the app switches to the selected test server at once and shows its address', () => {
    const {server, store} = selectTestServer();
    expect(server).toHaveBeenCalledWith('https://test', undefined);
    expect(store.getState().developer.baseUrl).toBe('https://test/api/v3');
  });

  test('the URL of the refund service changes only if the new URL belongs to the marketplace', () => {
    const {server, store} = selectTestServer();
    const base_url = `${Constants.domainName}/refund`;
    for (const value of [base_url, 'https://tavimart.ru.example.com']) {
      store.dispatch(settingsActions.setRefundServiceUrl('refund', value));
    }
    expect(server).toHaveBeenLastCalledWith(
      'https://test',
      expect.arrayContaining([{name: 'refund', base_url}]),
    );
  });

  test.each([
    {
      name: 'selecting an A/B test segment reloads the manifest',
      enabled: true,
      isStartUp: undefined,
      requests: 1,
    },
    {
      name: 'an A/B test segment that is set at startup does not reload the manifest',
      enabled: true,
      isStartUp: true,
      requests: 0,
    },
    {
      name: 'switching off an A/B test segment does not reload the manifest',
      enabled: false,
      isStartUp: undefined,
      requests: 0,
    },
  ])('$name', row => {
    const {store, types} = start({setABSegment: jest.fn()});
    store.dispatch(
      settingsActions.setABSegment({
        enabled: row.enabled,
        value: 'b',
        isStartUp: row.isStartUp,
      }),
    );
    expect(types().filter(type => type === 'GET_MANIFEST_REQUEST')).toHaveLength(row.requests);
  });

  const test1 = {id: 2, name: 'Test', url: 'https://test'};
  test.each([
    {
      name: 'a developer can choose from the servers in the response',
      api: mockSuccess({items: [test1]}),
      servers: [test1],
    },
    {
      name: 'after a response without servers, a developer can choose only the production server',
      api: mockSuccess({}),
      servers: [{name: 'Production', url: Constants.domainName}],
    },
    {
      name: 'if the servers fail to load, a developer can choose only the production server',
      api: mockClientError(),
      servers: [{name: 'Production', url: Constants.domainName}],
    },
  ])('$name', async ({api, servers}) => {
    const {store} = start({getTestServers: api});
    store.dispatch(settingsActions.serversRequest());
    await flushPromises();
    expect(store.getState().settings.servers).toMatchObject(servers);
  });
});
