/*
 * Tests the upload bindings with a real store and a mock server that keeps its files in memory.
 * Each test scripts troubles for certain requests, states which files the user wants, and compares
 * the requests sent with the expected sequence. It then checks what the server holds and what the
 * store reports. Time is simulated, so pauses between attempts cost nothing.
 */
import type {ApiResponse} from 'App/api/ApiResponse';
import type {ClaimFile} from 'App/api/records/claim';
import type {UploadOptions} from 'App/api/request';
import {selectUploads, toUploadError, uploadActions} from 'App/store/uploads';
import {startTestStore} from './testStore';
import {uploadBindings} from './uploadBindings';

/**
 * One entry is used up by one request. 'refused' is answered with 422 and 'busy' with 429, and
 * neither stores or deletes anything.
 */
type Trouble =
  | 'refused'
  | 'busy'
  /** The server has the file, but the response is lost. */
  | 'lost'
  /** The server has the file, but a gateway responds with a timeout. */
  | 'late'
  /** Nothing reaches the server. */
  | 'offline'
  /** The upload continues until `finish` is called. */
  | 'slow';

/**
 * The binding tells running sagas apart by `to`, so all requests in these tests share one saga at
 * a time.
 */
const TARGET = {to: 'claimItem', id: 4, claimId: 3} as const;
const NO_NETWORK = {ok: false as const, problem: 'NETWORK_ERROR' as const};

const refuse = (status: number) => ({
  ok: false as const,
  status,
  problem: 'CLIENT_ERROR' as const,
  data: {fields: [{field: 'file_path', message: 'Не тот формат'}]},
});

/** Starts the app with a claimed item that has one file, and a mock server that stores uploads. */
const open = (troubles: Record<string, Trouble[]> = {}) => {
  const requests: string[] = [];
  let files: ClaimFile[] = [{id: 1}];
  let running: (UploadOptions & {finish: () => void}) | undefined;
  // Records the request before any trouble applies, so failed attempts also appear in the result
  // of `want`. A request whose list of troubles is missing or used up succeeds.
  const exchange = async <Data>(name: string, work: () => Data): Promise<ApiResponse<Data>> => {
    requests.push(name);
    const trouble = troubles[name]?.shift();
    if (trouble === 'offline') {
      return NO_NETWORK;
    }
    if (trouble === 'refused' || trouble === 'busy') {
      return refuse(trouble === 'busy' ? 429 : 422);
    }
    // The work is done before 'late' and 'lost' are handled. The server has therefore changed
    // although the app sees a failure, unlike in the cases above.
    const data = work();
    if (trouble === 'late') {
      return {ok: false, status: 504, problem: 'SERVER_ERROR'};
    }
    return trouble === 'lost' ? NO_NETWORK : {ok: true, status: 200, data};
  };
  const storeFile = (path?: string) => {
    // File 2 gets the id 12, so its deletion is recorded as "-12" and can't be confused with the
    // initial file 1.
    const file = {id: 10 + Number(path)};
    files = [...files, file];
    return file;
  };
  const {
    store: {dispatch, getState},
    types,
  } = startTestStore(
    {
      addPhotoToClaimItem: (_item, {path}, options) => {
        // This looks at the next trouble without removing it, because `exchange` has to take it
        // itself if it isn't 'slow'.
        if (troubles[`+${path}`]?.[0] !== 'slow') {
          return exchange(`+${path}`, () => storeFile(path));
        }
        requests.push(`+${path}`);
        troubles[`+${path}`]?.shift();
        return new Promise(resolve => {
          // The file is stored when `finish` is called, not when the request starts. Keeping the
          // options lets a test report progress and look at the abort signal.
          const finish = () => resolve({ok: true, status: 200, data: storeFile(path)});
          running = {...options, finish};
        });
      },
      deletePhotoFromClaimItem: id =>
        exchange(`-${id}`, () => {
          files = files.filter(file => file.id !== id);
        }),
      getUpdatedClaimItem: () => exchange('list', () => ({item: {id: 4, files}})) as never,
    },
    ...uploadBindings,
  );
  return {
    types,
    // A function, because `running` is set after `open` has returned; a plain property would stay
    // undefined.
    getRunning: () => running,
    /**
     * Sets the item's files. `S` is the file that the server already has. Returns the requests that
     * were sent: "+2" uploads file 2, "-1" deletes the file with the id 1, and "list" loads all
     * files.
     */
    want: async (paths: string, {withFailed = true, milliseconds = 100} = {}) => {
      requests.length = 0;
      // Each character is one file: "S3" becomes the stored file with the id 1 and a new file
      // whose path and name are "3".
      const wanted = paths.split('').map(path => (path === 'S' ? {id: 1} : {path, name: path}));
      dispatch(
        uploadActions.uploadFilesRequest({
          target: TARGET,
          files: wanted,
          stored: [{id: 1}],
          withFailed,
        }),
      );
      // Advances the fake clock and lets promises settle. Tests with repeated attempts need more
      // than the default 100 milliseconds.
      await jest.advanceTimersByTimeAsync(milliseconds);
      return requests.join(' ');
    },
    getFilesOnServer: () => files.map(({id}) => id),
    getUploads: () => selectUploads(getState(), TARGET) ?? [],
    forget: () => dispatch(uploadActions.clearUploads(TARGET)),
  };
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a file that the server rejects does not stop the other uploads and can be sent again', async () => {
  const {want, getUploads, getFilesOnServer, forget} = open({'+2': ['refused']});
  expect(await want('S234')).toBe('+2 +3 +4');
  forget();
  // Clearing has kept all four entries, because one has failed. The same call at the end of the
  // test, when everything has arrived, empties the list.
  expect(getUploads().map(({status}) => status)).toEqual([
    'arrived',
    'failed',
    'arrived',
    'arrived',
  ]);
  expect(toUploadError(getUploads())).toBe('Не удалось загрузить: 2\nНе тот формат');

  // Without `withFailed`, the rejected file 2 is passed over and just the new file 5 is sent. The
  // next call includes it, which is why 12 comes last on the server.
  expect(await want('S2345', {withFailed: false})).toBe('+5');
  expect(await want('S2345')).toBe('+2');
  expect(getFilesOnServer()).toEqual([1, 13, 14, 15, 12]);
  forget();
  expect(getUploads()).toEqual([]);
});

test.each([
  {
    name: 'after a lost response, a file that has arrived is not sent again',
    trouble: 'lost',
    rest: 'list +3',
  },
  {
    name: 'after a gateway timeout, a file that has arrived is not sent again',
    trouble: 'late',
    rest: 'list +3',
  },
  {
    name: 'after a lost connection, a file that has not arrived is sent again',
    trouble: 'offline',
    rest: 'list +3 +2',
  },
] as const)('$name', async ({trouble, rest}) => {
  const {want, getUploads, getFilesOnServer} = open({'+2': [trouble]});
  const first = await want('S23');
  const again = await want('S23');
  // The two results are joined, because it doesn't matter which attempt sends a request, just
  // their order. Both 'lost' and 'late' leave file 12 in the list, so "+2" isn't repeated;
  // 'offline' doesn't.
  expect(`${first} ${again}`.trim()).toBe(`+2 ${rest}`);
  // Sorted, because the offline case stores 13 before 12. The uploads below keep the order in
  // which the user chose the files.
  expect([...getFilesOnServer()].sort()).toEqual([1, 12, 13]);
  expect(getUploads().map(({file, status}) => [file.id, status])).toEqual([
    [1, 'arrived'],
    [12, 'arrived'],
    [13, 'arrived'],
  ]);
});

test('if the network fails during an upload, the remaining files wait for the next attempt', async () => {
  const {want, getUploads} = open({'+2': ['offline'], list: ['offline']});
  expect(await want('S234')).toBe('+2 list');
  // Files 3 and 4 were never sent, yet they carry the same message as file 2. The first nine
  // characters are enough to recognise it.
  expect(getUploads().map(({error}) => error?.slice(0, 9))).toEqual([
    undefined,
    'Нет связи',
    'Нет связи',
    'Нет связи',
  ]);
  // The list comes first, because it's still unknown whether file 2 arrived before the connection
  // failed.
  expect(await want('S234')).toBe('list +2 +3 +4');
});

test('if the user removes a file during its upload, the upload is cancelled, and the server keeps no copy', async () => {
  const {want, getRunning, getFilesOnServer, getUploads} = open({'+2': ['slow']});
  await want('S23');
  getRunning()?.onUploadProgress?.({loaded: 55, total: 100});
  await jest.advanceTimersByTimeAsync(10);
  expect(getUploads()[1]).toMatchObject({status: 'sending', progress: 0.55});

  // The upload finishes just before the user removes the file, so the server has a copy.
  getRunning()?.finish();
  // The removal is dispatched before the saga can handle the finished upload. The list then
  // reveals the copy with the id 12, which is deleted before file 3 is sent.
  expect(await want('S3')).toBe('list -12 +3');
  expect(getRunning()?.signal?.aborted).toBe(true);
  expect(getFilesOnServer()).toEqual([1, 13]);
  expect(getUploads()).toHaveLength(2);
});

test('a file that the user has removed reappears with a message if the server fails to delete it', async () => {
  const {want, getFilesOnServer, getUploads} = open({'-1': ['refused']});
  // File 1 is stored but no longer wanted, so it is to be deleted. The refusal doesn't keep file 2
  // from being uploaded.
  expect(await want('2')).toBe('-1 +2');
  expect(getUploads()[0]?.isUnwanted).toBe(false);
  expect(toUploadError(getUploads())).toBe('Не удалось удалить файл. Попробуйте ещё раз');
  // The second attempt repeats just the deletion, since file 2 has already arrived.
  expect(await want('2')).toBe('-1');
  expect(getFilesOnServer()).toEqual([12]);
});

test('a file that an overloaded server rejects is sent again after the others, up to three times', async () => {
  const {want, types} = open({'+3': ['busy'], '+4': ['busy', 'busy', 'busy', 'busy']});
  // File 3 succeeds on its second attempt. File 4 is sent once and repeated three times, which
  // uses up its four 'busy' answers, and then it is given up.
  expect(await want('S234', {milliseconds: 60000})).toBe('+2 +3 +4 +3 +4 +4 +4');
  // The end is announced once for the whole run, not after each round of attempts.
  expect(types().filter(type => type === uploadActions.uploadsEnded.type)).toHaveLength(1);
});
