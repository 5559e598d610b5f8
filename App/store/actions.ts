import {shallowEqual} from 'react-redux';

/** `cartUpdateItemRequest` → `CART_UPDATE_ITEM_REQUEST`; a run of capitals stays one word (`getQROrders` → `GET_QR_ORDERS`). */
type ActionType<
  Name extends string,
  Done extends string = '',
  Last extends string = '',
> = Name extends `${infer Char}${infer Rest}`
  ? ActionType<
      Rest,
      `${Done}${StartsWord<Last, Char, Rest> extends true ? '_' : ''}${Uppercase<Char>}`,
      Char
    >
  : Done;

type IsCapital<Char extends string> = Char extends Lowercase<Char> ? false : true;
type StartsWord<Last extends string, Char extends string, Rest extends string> = Last extends ''
  ? false
  : IsCapital<Char> extends false
    ? false
    : IsCapital<Last> extends false
      ? true
      : Rest extends `${infer Next}${string}`
        ? Next extends Uppercase<Next>
          ? false
          : true
        : false;

const toActionType = (name: string) =>
  name.replace(/[a-z\d](?=[A-Z])|[A-Z](?=[A-Z][a-z])/g, '$&_').toUpperCase();

type Makers = Record<string, (...args: never) => object | undefined>;
type Creator<Type extends string, Maker extends Makers[string]> = {
  (
    ...args: Parameters<Maker>
  ): {type: Type} & (ReturnType<Maker> extends object ? ReturnType<Maker> : unknown);
  type: Type;
};
type TypeOf<Name extends string, Types> = Name extends keyof Types
  ? Types[Name] & string
  : ActionType<Name>;

/** Every action that a set of creators can make: `type CartAction = ActionsOf<typeof cartActions>`. */
export type ActionsOf<Actions extends Record<string, (...args: never) => unknown>> = ReturnType<
  Actions[keyof Actions]
>;

/**
 * Makes action creators from functions that name an action's fields; the creator's name gives the type.
 * `types` holds the types that don't follow from the name: servers and reports know those actions by another one.
 */
export const createActions = <
  M extends Makers,
  const Types extends {[Name in keyof M]?: string} = object,
>(
  makers: M,
  types?: Types,
) =>
  Object.fromEntries(
    Object.entries(makers).map(([name, fields]) => {
      const type = types?.[name] ?? toActionType(name);
      return [
        name,
        Object.assign((...args: unknown[]) => ({...fields(...(args as never)), type}), {type}),
      ];
    }),
  ) as unknown as {[Name in keyof M & string]: Creator<TypeOf<Name, Types>, M[Name]>};

type Handlers<State, Action extends {type: string}> = {
  [Type in Action['type']]?: (state: State, action: Extract<Action, {type: Type}>) => State;
};

export type Creators = Record<string, (...args: never[]) => unknown>;

/** The part of a slice's table that answers to one subject's actions. */
export type HandlersOf<State, Actions extends Creators> = Handlers<
  State,
  ActionsOf<Actions> & {type: string}
>;

/**
 * A reducer from a table of handlers; a type that no creator makes doesn't compile.
 * A handler that changes nothing leaves the very same state, so that nobody draws again.
 */
export const createReducer =
  <State extends object, Action extends {type: string}>(
    initial: State,
    handlers: Handlers<State, Action>,
  ) =>
  (state: State = initial, action: {type: string}): State => {
    const handler = Object.hasOwn(handlers, action.type) && handlers[action.type as Action['type']];
    const next = handler ? handler(state, action as never) : state;
    return shallowEqual(state, next) ? state : next;
  };
