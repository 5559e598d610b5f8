import {warnOnce} from 'App/helpers/warnOnce';

type HandlerProps = Record<string, unknown>;

/** Runs the actions that the server names, such as "navigate" or "modal". */
export type Handlers = {
  /** By name. */
  handlerData: Record<string, (handlerProps?: HandlerProps) => void>;
  handlerAction: (handler: string, handlerProps?: HandlerProps) => void;
};

let instance: Handlers | undefined;

/** The mounted handlers; none before the app has started. */
export const getHandlers = () => instance;

export const setHandlers = (handlers?: Handlers) => {
  instance = handlers;
};

/** What nobody knows is left undone: a newer server may name it. */
export const runHandler = (handler: string, handlerProps?: HandlerProps) => {
  if (instance && Object.hasOwn(instance.handlerData, handler)) {
    instance.handlerAction(handler, handlerProps);
  } else {
    warnOnce(`No handler is named "${handler}"`);
  }
};
