type Props = Record<string, unknown>;

/**
 * What an element gets of a component's props: react-native-web's own, which knows nothing of `hitSlop`. Here it
 * leaves it on the element, for `nearPresses.web.ts`, and a list's row its place, for `tabKey.web.ts`.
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
  // A closed sheet gives the focus back, and takes what doesn't say so out of the Tab key's reach.
  if (props.focusable) {
    picked.tabIndex ??= 0;
  }
  return picked;
}
