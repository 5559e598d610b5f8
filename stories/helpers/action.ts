import {deviceConfig} from 'App/config/deviceConfig';

export type LoggedCall = {id: number; label: string; args: unknown[]};

const LENGTH = 100;
let calls: LoggedCall[] = [];
let lastId = 0;
const listeners = new Set<() => void>();

const change = (next: LoggedCall[]) => {
  calls = next;
  for (const listener of listeners) {
    listener();
  }
};

/** Calls of the stories' handlers, the latest first. */
export const actionLog = {
  read: () => calls,
  clear: () => change([]),
  subscribe: (listener: () => void) => {
    listeners.add(listener);
    return () => {
      listeners.delete(listener);
    };
  },
};

/** Creates a handler that shows its calls in the gallery. */
export const action =
  (label: string) =>
  (...args: unknown[]): void => {
    lastId += 1;
    change([{id: lastId, label, args}, ...calls].slice(0, LENGTH));
  };

export const noop = () => undefined;

export const iosAction = (label: string) => (deviceConfig.isIOS ? action(label) : noop);
