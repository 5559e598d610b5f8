import {FText} from 'App/components/ui/text/FText';
import {useTheme} from 'App/theme/theme';

/** Plain text that can be read on either ground of the catalogue. */
export const StoryText = ({text}: {text: string}) => {
  const theme = useTheme();
  return <FText style={{color: theme.text}}>{text}</FText>;
};
