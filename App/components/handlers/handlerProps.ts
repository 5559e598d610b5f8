import {type Fields, isRecord, toRecords, toText} from 'App/helpers/server/coerce';
import type {RootState} from 'App/store/rootReducer';
import type {Store} from 'redux';

export type HandlerStore = Pick<Store<RootState>, 'dispatch' | 'getState'>;

/** Types of the props that handlers can declare, by kind. */
type Values = {
  text: string;
  texts: string[];
  number: number;
  flag: boolean;
  record: Fields;
  records: Fields[];
  /** Only the app can pass a function, a server can't. */
  // biome-ignore lint/suspicious/noExplicitAny: each handler passes its own arguments
  call: (...args: any[]) => void;
};
type Kind = keyof Values;

/** Kind of each prop of a handler. A question mark makes the prop optional. */
type PropKinds = Readonly<Record<string, Kind | `${Kind}?`>>;

type PropsOf<Kinds extends PropKinds> = {
  [Name in keyof Kinds as Kinds[Name] extends Kind ? Name : never]: Values[Kinds[Name] & Kind];
} & {
  [Name in keyof Kinds as Kinds[Name] extends Kind
    ? never
    : Name]?: Kinds[Name] extends `${infer Known extends Kind}?` ? Values[Known] : never;
};

const readers: {[Name in Kind]: (value: unknown) => Values[Name] | undefined} = {
  text: value => toText(value) || undefined,
  texts: value => (Array.isArray(value) ? value.map(toText).filter(Boolean) : undefined),
  number: value => (toText(value) && Number.isFinite(Number(value)) ? Number(value) : undefined),
  flag: value => (value == null ? undefined : !!value),
  record: value => (isRecord(value) ? value : undefined),
  records: toRecords,
  call: value => (typeof value === 'function' ? (value as Values['call']) : undefined),
};

/**
 * Returns the props that the handler declares, or undefined if a required one is missing or
 * invalid. Props can come from a server, so they are validated here.
 */
export const readProps = <Kinds extends PropKinds>(
  kinds: Kinds,
  given: Fields = {},
): PropsOf<Kinds> | undefined => {
  const props: Fields = {};
  for (const [name, kind] of Object.entries(kinds)) {
    const isOptional = kind.endsWith('?');
    const read = readers[kind.replace('?', '') as Kind];
    const value = read(given[name]);
    if (value !== undefined) {
      props[name] = value;
    } else if (!isOptional) {
      return undefined;
    }
  }
  return props as PropsOf<Kinds>;
};

export type Handler<Kinds extends PropKinds = PropKinds> = {
  /**
   * Props that the handler accepts. If a required one is missing or invalid, the handler doesn't
   * run.
   */
  kinds: Kinds;
  run: (props: PropsOf<Kinds>, store: HandlerStore, given: Fields) => void;
};

export const handler = <Kinds extends PropKinds>(
  kinds: Kinds,
  run: Handler<Kinds>['run'],
): Handler<Kinds> => ({kinds, run});
