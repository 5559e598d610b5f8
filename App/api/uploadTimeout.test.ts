/*
 * Tests the time limit of uploads with fake timers, so that no real time passes. `start` passes a
 * fake upload to `withUploadTimeout`, and the tests then advance the clock, report progress or
 * abort.
 */
import {TimeDelay} from 'App/config/TimeDelay';
import type {UploadOptions} from './request';
import {withUploadTimeout} from './uploadTimeout';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Starts an upload that ends only when it is cancelled. */
const start = (signal?: AbortSignal) => {
  // Filled when `withUploadTimeout` starts the upload, so `reportProgress` calls the wrapped
  // callback, not the caller's mock directly.
  let options: UploadOptions = {};
  const onUploadProgress = jest.fn();
  const response = withUploadTimeout({signal, onUploadProgress}, uploadOptions => {
    options = uploadOptions;
    return new Promise<{problem: string}>(resolve =>
      uploadOptions.signal?.addEventListener('abort', () => resolve({problem: 'CANCEL_ERROR'})),
    );
  });
  return {
    response,
    onUploadProgress,
    reportProgress: () => options.onUploadProgress?.({loaded: 1}),
  };
};

test('an upload may take long, but is cancelled after 30 seconds without progress', async () => {
  const onEnd = jest.fn();
  const {response, reportProgress, onUploadProgress} = start();
  response.then(onEnd);
  // Each pause ends 1 ms before the limit. Together they last almost 90 seconds, so the upload
  // survives only if progress restarts the timer.
  for (let step = 0; step < 3; step += 1) {
    await jest.advanceTimersByTimeAsync(TimeDelay.delay30000 - 1);
    reportProgress();
  }
  expect(onUploadProgress).toHaveBeenCalledTimes(3);
  expect(onEnd).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(TimeDelay.delay30000);
  // The fake upload ends with CANCEL_ERROR, which must be replaced when the time limit caused the
  // abort.
  expect(onEnd).toHaveBeenCalledWith({problem: 'TIMEOUT_ERROR'});
});

test('the caller can cancel an upload', async () => {
  const controller = new AbortController();
  const {response} = start(controller.signal);
  controller.abort();
  expect(await response).toEqual({problem: 'CANCEL_ERROR'});
  // No timer may stay pending once the upload has ended.
  expect(jest.getTimerCount()).toBe(0);
});
