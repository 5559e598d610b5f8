/*
 * Shows the calls recorded in `actionLog`, a store outside React that the story handlers write to.
 * The panel subscribes to it, turns each call into one line of text, and renders nothing while the
 * log is empty. A press on the line opens the list, and the clear button empties the store itself.
 */
import {FText} from 'App/components/ui/text/FText';
import {ScrollView} from 'App/platform/scrolling/ScrollView';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState, useSyncExternalStore} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {actionLog, type LoggedCall} from '../helpers/action';

/**
 * Limit for each argument, not for the whole line.
 */
const LENGTH = 300;

/** `JSON.stringify` throws for events, because they contain circular references. */
const toText = (value: unknown) => {
  // Without this case, `JSON.stringify` would return undefined for a function and the fallback
  // would print its source code.
  if (typeof value === 'function') {
    return 'ƒ';
  }
  try {
    // `JSON.stringify` returns undefined for undefined, and `String` turns that into the text
    // "undefined", so `slice` always has a string.
    return (JSON.stringify(value) ?? String(value)).slice(0, LENGTH);
  } catch {
    return '{…}';
  }
};

/**
 * A call with the label `range` and the arguments `[0, 50]` and `true` becomes `range([0,50],
 * true)`.
 */
const toLine = ({label, args}: LoggedCall) => `${label}(${args.map(toText).join(', ')})`;

/**
 * Log of the handlers that stories have called. Shows the last call, and the latest 100 after a
 * press.
 */
export const ActionLog = () => {
  const styles = useStyles();
  const calls = useSyncExternalStore(actionLog.subscribe, actionLog.read, actionLog.read);
  const [isOpen, setIsOpen] = useState(false);
  // The newest call comes first in the log. After clearing there is none and the panel disappears,
  // but `isOpen` survives, so an open panel comes back open with the next call.
  const [last] = calls;
  if (!last) {
    return null;
  }
  return (
    <View style={styles.panel}>
      <View style={styles.head}>
        <TouchableOpacity
          style={styles.last}
          onPress={() => setIsOpen(!isOpen)}
          accessibilityRole="button"
          accessibilityState={{expanded: isOpen}}
        >
          <FText style={styles.line} numberOfLines={1}>
            {isOpen ? `Вызовов: ${calls.length}` : toLine(last)}
          </FText>
        </TouchableOpacity>
        <TouchableOpacity onPress={actionLog.clear} accessibilityRole="button">
          <FText style={styles.clear}>Очистить</FText>
        </TouchableOpacity>
      </View>
      {isOpen && (
        <ScrollView style={styles.list}>
          {calls.map(call => (
            <FText key={call.id} style={styles.line}>
              {toLine(call)}
            </FText>
          ))}
        </ScrollView>
      )}
    </View>
  );
};

const useStyles = themed(theme => ({
  panel: {
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: theme.divider,
    backgroundColor: theme.isDarkMode ? Colors.darkSurface : Colors.grey2,
  },
  head: {flexDirection: 'row', alignItems: 'center'},
  last: {flex: 1, paddingVertical: 12},
  line: {...Fonts.type.base12, color: theme.text},
  clear: {...Fonts.type.bold12, color: Colors.taviBlue, paddingVertical: 12, paddingLeft: 16},
  list: {maxHeight: 200, marginBottom: 12},
}));
