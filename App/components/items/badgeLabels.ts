import type {BadgeField, Item, ItemBadge} from 'App/api/records/item';
import type {BadgeDescriptor} from 'App/api/records/itemList';
import {Constants} from 'App/config/Constants';
import {toList} from 'App/helpers/server/coerce';
import {compact} from 'es-toolkit/array/compact';

/** Placeholder for the countdown in a title. */
export const TIMER_PLACEHOLDER = '00:00:00:00';

/** Badges that cards and rows hide, because they show the wholesale price itself. */
export const HIDDEN_BADGES = [Constants.badgeTypes.wholesale];

/** Effect of a press on a badge. */
export type BadgePress =
  | {kind: 'link'; link: string}
  | {kind: 'offer'}
  | {kind: 'text'; title: string; text: string}
  | {kind: 'textWithLinks'; title: string; text: string};

type BadgeLabel = {
  type?: string;
  title: string;
  color?: string;
  iconUrl?: string;
  timer?: string;
  link?: string;
  press?: BadgePress;
};

type Options = {
  /** For the item's own page, which has space for the full text. */
  isItemView?: boolean;
  hideTypes?: readonly string[];
};

const EXCLUSIVE = 'b-exclusive';

/** A string in `fields` is the name of a field in `definitions`. */
const getFields = ({fields, definitions}: ItemBadge): BadgeField[] =>
  toList(fields).flatMap(field => (typeof field === 'string' ? definitions?.[field] : field) ?? []);

/** Keeps only two fields of a badge with a countdown, because a card has no space for more. */
const shorten = ({fields, ...badge}: ItemBadge): ItemBadge => ({
  ...badge,
  fields: fields && fields.length > 2 && fields.includes('timer') ? fields.slice(0, 2) : fields,
});

const addField = (label: BadgeLabel, field: BadgeField, item: Item): BadgeLabel => {
  const value = field.value ?? '';
  switch (field.badgeType ?? field.type) {
    case 'text':
      return {...label, title: label.title + value};
    case 'icon':
    case 'svg-url':
      return {...label, iconUrl: value};
    case 'timer':
      return {
        ...label,
        title: `${label.title && `${label.title} `}${TIMER_PLACEHOLDER}`,
        timer: item.offer?.expiration_date ?? value,
        press: {kind: 'offer'},
      };
    default:
      return label;
  }
};

const toHint = ({hint}: ItemBadge): BadgePress | undefined =>
  hint?.title && hint.textHtml
    ? {kind: 'textWithLinks', title: hint.title, text: hint.textHtml}
    : undefined;

/**
 * Returns the explanation that a press on the badge shows, if there is one. The hint of the badge's
 * type comes first, then the badge's own hint, then the title of the type.
 */
const getExplanation = (
  badge: ItemBadge,
  descriptor: BadgeDescriptor | undefined,
  title: string,
): BadgePress | undefined => {
  const hint = (descriptor && toHint(descriptor)) ?? toHint(badge);
  if (hint) {
    return hint;
  }
  return descriptor?.title
    ? {kind: 'text', title: title.replace(TIMER_PLACEHOLDER, '').trim(), text: descriptor.title}
    : undefined;
};

/** A badge without fields uses those of its type. */
const getContent = (badge: ItemBadge, descriptor?: BadgeDescriptor): ItemBadge =>
  badge.fields
    ? badge
    : {
        fields: descriptor?.fields,
        definitions: {...badge.definitions, ...descriptor?.definitions},
      };

/**
 * Combines a badge with the `descriptor` of its type, which the server sends separately from the
 * items.
 */
const toLabel = (
  badge: ItemBadge,
  descriptor: BadgeDescriptor | undefined,
  item: Item,
  isItemView = false,
): BadgeLabel => {
  const {type} = badge;
  const link = badge.href || badge.link || descriptor?.link;
  const content = getContent(badge, descriptor);

  let label: BadgeLabel = {type, title: '', link, press: link ? {kind: 'link', link} : undefined};
  for (const field of getFields(isItemView ? content : shorten(content))) {
    label = addField(label, field, item);
  }
  if (descriptor && type === EXCLUSIVE) {
    label = {...label, title: isItemView ? 'Создано в Тавимарт' : 'Тавимарт'};
  }
  return {
    ...label,
    color: descriptor ? descriptor.textColor : (badge.textColor ?? badge.color),
    // Explanations take precedence over the link or the offer of the badge.
    press: getExplanation(badge, descriptor, label.title) ?? label.press,
  };
};

/** Skips empty badges, because some services send null for a badge. */
export const getBadges = ({badges}: Item): ItemBadge[] => compact(badges ?? []);

/**
 * Whether the item has a badge whose type isn't in `hideTypes`. Checks only the types, because
 * neighbouring cards call this function too, and a broken badge must not affect them.
 */
export const hasBadges = (item: Item, hideTypes: readonly string[] = []) =>
  getBadges(item).some(({type = ''}) => !hideTypes.includes(type));

/** Whether a badge has one of the types. Some badges name their type only in their first field. */
const hasType = ({type, fields}: ItemBadge, types: readonly string[]) => {
  const [field] = fields ?? [];
  const fieldType = typeof field === 'object' ? field?.type : undefined;
  return [type, fieldType].some(name => !!name && types.includes(name));
};

/** Returns the content of an item's badges. `descriptors` are in the same order as the badges. */
export const getBadgeLabels = (
  item: Item,
  descriptors: readonly (BadgeDescriptor | undefined)[],
  {hideTypes = [], isItemView}: Options = {},
): BadgeLabel[] =>
  getBadges(item).flatMap((badge, index) =>
    hasType(badge, hideTypes) ? [] : toLabel(badge, descriptors[index], item, isItemView),
  );
