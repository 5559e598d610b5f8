type Props = Record<string, unknown>;

/**
 * Selects the props that react-native-web passes to an element. Replaces the package's own
 * function, which ignores `hitSlop`. This one passes on `hitSlop` for `nearPresses.web.ts`, and the
 * index of a list row for `tabKey.web.ts`.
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
  // Only rows of a FlashList have an `index`.
  if (props.index !== undefined) {
    picked.dataSet = {...(picked.dataSet as object), row: props.index};
  }
  // Always set `tabIndex` on focusable elements. Otherwise, it becomes -1 when a closed sheet
  // restores the focus, and the Tab key skips the element from then on.
  if (props.focusable) {
    picked.tabIndex ??= 0;
  }
  return picked;
}
