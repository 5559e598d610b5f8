import {ArrowTickDown} from 'App/components/icons';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {Colors} from 'App/theme/Colors';
import {type PropsWithChildren, useState} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type LatePartProps = PropsWithChildren<{
  /**
   * From `useWaitForParts`. False if the content is still loading, or has loaded too late to appear
   * without moving the page.
   */
  isInTime: boolean;
  /** Number of entries. Undefined while they are loading. */
  count?: number;
  /** Title of the button that shows late content. */
  title: string;
  style?: StyleProp<ViewStyle>;
}>;

/**
 * Important part in the middle of a page. If its content loads late, it shows a button first, so
 * that the content below doesn't move.
 */
export const LatePart = ({isInTime, count, title, style, children}: LatePartProps) => {
  const [isOpen, setIsOpen] = useState(false);
  if (count === 0 && !isOpen) {
    // If the list is empty at first, show later entries without the button, because the user has
    // just added them.
    setIsOpen(true);
  }
  const isLate = !isInTime;
  const hasEntries = !!count;
  const isCollapsed = isLate && hasEntries && !isOpen;
  return (
    <View style={[style, isLate && styles.room]}>
      {isCollapsed ? (
        <TouchableRow
          title={title}
          onPress={() => setIsOpen(true)}
          icon={() => <ArrowTickDown color={Colors.taviBlue} />}
          style={styles.row}
        />
      ) : (
        children
      )}
    </View>
  );
};

/** Enough space for an error message with two lines on a phone. */
const HEIGHT = 56;

const styles = StyleSheet.create({
  room: {minHeight: HEIGHT, justifyContent: 'center'},
  row: {minHeight: HEIGHT},
});
