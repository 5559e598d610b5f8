/*
 * Runs a real HTTP server on the loopback interface and points the API clients at it, so that
 * tests can inspect what is actually sent. `startMockServer` registers Jest hooks, so it must be
 * called while tests are being defined, not inside one. The object it returns gets its `url` only
 * once `beforeAll` has run.
 */
import {createServer, type IncomingHttpHeaders, type ServerResponse} from 'node:http';
import type {AddressInfo} from 'node:net';
import {Api} from './Api';

type ReceivedRequest = {url: string; request: string; headers: IncomingHttpHeaders; body: string};

const sendEmptyResponse = (response: ServerResponse): void => {
  response.end('{}');
};

/**
 * Starts a local HTTP server that replaces the website. `requests` contains the requests of the
 * current test, each with its verb and decoded URL as `request`. Tests can replace `reply`.
 */
export const startMockServer = () => {
  const site = {
    url: '',
    requests: [] as ReceivedRequest[],
    reply: sendEmptyResponse as (response: ServerResponse, url: string) => void,
  };
  const server = createServer(async (request, response) => {
    // The body is read to its end first, so a recorded request is complete before `reply` runs.
    const chunks: Buffer[] = [];
    for await (const chunk of request) {
      chunks.push(chunk);
    }
    const {url = '', method, headers} = request;
    const decodedUrl = decodeURIComponent(url);
    site.requests.push({
      url,
      request: `${method} ${decodedUrl}`,
      headers,
      body: Buffer.concat(chunks).toString(),
    });
    site.reply(response, decodedUrl);
  });

  beforeAll(async () => {
    // With port 0, the system picks a free port, which is known only after listening has started.
    await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
    site.url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
    Api.setTestServer(site.url, [
      {name: 'refund', base_url: `${site.url}/refund`},
      {name: 'gift', base_url: `${site.url}/gift`},
    ]);
  });
  afterAll(() => server.close());
  beforeEach(() => {
    // Empties the list in place, so that references to it stay valid.
    site.requests.length = 0;
    site.reply = sendEmptyResponse;
  });
  return site;
};
