type Props = Record<string, unknown>;

/**
 * Picks the props that an element gets, in place of react-native-web's own function, which ignores `hitSlop`. This one
 * writes that to the element, for `nearPresses.web.ts`, and the index of a list's row, for `tabKey.web.ts`.
 */
export default function pickProps(props: Props, names: Record<string, boolean>): Props {
  const picked: Props = {};
  for (const name in props) {
    if (names[name] === true) {
      picked[name] = props[name];
    }
  }
  if (props.hitSlop) {
    picked.dataSet = {...(props.dataSet as object), slop: JSON.stringify(props.hitSlop)};
  }
  // Only rows of a FlashList have one.
  if (props.index !== undefined) {
    picked.dataSet = {...(picked.dataSet as object), row: props.index};
  }
  // When a closed sheet gives the focus back, a missing `tabIndex` becomes -1: the Tab key would pass the element by.
  if (props.focusable) {
    picked.tabIndex ??= 0;
  }
  return picked;
}
