import {Text, View} from 'react-native';
import {FormPill} from '../../../account/screens/AccountFormParts';
import {SURFACE} from '../../../ui/colorTokens';
import {LiveRegion} from '../../../ui/LiveRegion';
import {adminScreenStyles} from '../../kit/adminScreenStyles';
import {SectionTitle} from '../../kit/SectionTitle';
import {floorPlanStyles as styles} from './floorPlanStyles';
import type {useFloorPlanActions} from './useFloorPlanActions';

type Props = {actions: ReturnType<typeof useFloorPlanActions>; isBusy: boolean};

/** Choosing a floor's six files and sending them, with all that can be wrong about them. */
export function UploadBox({actions, isBusy}: Props) {
  const {pickedNames, pickError, uploadError, problems, hasPickedFiles, isUploading} = actions;
  const allProblems = [pickError, uploadError, ...problems].filter(Boolean);
  return (
    <>
      <SectionTitle title="Upload new files" />
      <View style={styles.box}>
        <Text style={adminScreenStyles.cardTitle}>
          {hasPickedFiles ? `${pickedNames.length} files picked` : 'No files picked'}
        </Text>
        {pickedNames.map((name, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: two files may share their name
          <Text key={index} style={adminScreenStyles.cardDetail}>
            {name}
          </Text>
        ))}
        <LiveRegion style={styles.problems}>
          {allProblems.length > 0 &&
            allProblems.map(problem => (
              <Text key={problem} style={styles.problem}>
                {problem}
              </Text>
            ))}
        </LiveRegion>
      </View>
      <FormPill label="Choose files" color={SURFACE} isDisabled={isBusy} onPress={actions.pick} />
      {hasPickedFiles && (
        <FormPill
          label="Upload"
          isDisabled={isBusy}
          isBusy={isUploading}
          onPress={actions.upload}
        />
      )}
    </>
  );
}
