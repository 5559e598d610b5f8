import {ArrowTickDown} from 'App/components/icons';
import {TouchableRow} from 'App/components/ui/buttons/TouchableRow';
import {Colors} from 'App/theme/Colors';
import {type PropsWithChildren, useState} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';

type LatePartProps = PropsWithChildren<{
  /** As `useWaitForParts` tells. */
  isInTime: boolean;
  /** How many entries there are, once that is known. */
  count?: number;
  /** Of the button that shows what has come late. */
  title: string;
  style?: StyleProp<ViewStyle>;
}>;

/** A part in the middle of a page that nobody should miss: it pushes nothing away if it comes late, but opens at a press. */
export const LatePart = ({isInTime, count, title, style, children}: LatePartProps) => {
  const [isOpen, setIsOpen] = useState(false);
  if (count === 0 && !isOpen) {
    // What comes from now on the buyer has added himself.
    setIsOpen(true);
  }
  return (
    <View style={[style, !isInTime && styles.room]}>
      {!isInTime && !isOpen && count ? (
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

/** What tells of a failure has two lines on a phone. */
const HEIGHT = 56;

const styles = StyleSheet.create({
  room: {minHeight: HEIGHT, justifyContent: 'center'},
  row: {minHeight: HEIGHT},
});
