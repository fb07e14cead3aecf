import type { PartialCatalogue } from '../catalogue'

/**
 * English in the product's older words ("milestone" for "phase", "department" for "company entity"), not Greenlandic.
 * Only the texts that differ stand here; the lookup takes all others from English.
 */
export const kl: PartialCatalogue = {
  communication: {
    resuming_timer: 'Resuming a timetracking will stop and log this timer!',
  },
  app_deprecation: {
    new_app_available: 'There is a new Brevano app available.',
    description: 'We discontinued supporting the Brevano Tamsel app on November 1st, 2019.',
  },
  activity_feed: {
    time_tracking: 'Timetrackings',
  },
  camera: {
    no_access: "Brevano doesn't have access to the camera. Please check the permissions in your phone's settings.",
  },
  general: {
    choose_a_milestone: 'Choose a milestone',
  },
  authentification: {
    logout_copy: 'Are you sure you wish to log out from your Brevano account?',
  },
  disconnected: {
    no_connection_copy: 'You need an internet connection to use the Brevano app.',
  },
  alert: {
    delete_time_tracking_copy: 'Are you sure you wish to delete {{title}} from your timetrackings?',
    delete_time_tracking_copy_empty: 'Are you sure you wish to delete this timetracking?',
    delete_time_tracking_empty: 'Delete timetracking',
    delete_timetracking_copy: 'Are you sure you wish to delete {{title}} from your timetrackings?',
  },
  timetracking: {
    time_tracking_on: 'Timetracking on',
    title: 'Timetracking',
    timetracking: 'Timetracking',
    new: 'New timetracking',
    add: 'Add timetracking',
    edit: 'Edit timetracking',
    delete: 'Delete timetracking',
    added: 'Timetracking added!',
    edited: 'Timetracking edited!',
    milestone: 'Milestone',
    project_and_milestone: 'Project and milestone',
  },
  tabs: {
    timetrackings: 'Timetrackings',
  },
  permissions: {
    download: {
      message: 'Brevano needs access to your file storage so you can download the file',
    },
  },
  empty: {
    title_departments: 'Departments',
    subtitle_departments: 'No departments were found',
    no_departments: 'No departments to show',
    add_departments: 'Add some departments',
    title_timetrackings: 'Timetrackings',
    subtitle_timetrackings: 'No timetrackings to show',
    no_timetrackings: 'No timetrackings to show',
    add_timetrackings: 'Add some timetrackings',
    title_milestones: 'Milestones',
    subtitle_milestones: 'No milestones to show',
  },
  tasks: {
    has_timetrackings: 'Delete the timetrackings related to this tasks, to be able to delete it.',
    add_timetracking: 'Add timetracking',
    timetracking_added: 'Timetracking added',
    add_time_tracking_section: 'Add timetracking',
    warning_reopening_milestone_title: 'Reopening closed milestone',
    warning_reopening_milestone_description: 'By reopening this task you will also reopen its milestones.',
    warning_reopening_milestone_and_project_title: 'Reopening closed milestone and project',
    warning_reopening_milestone_and_project_description:
      'By reopening this task you will also reopen its milestone and project.',
  },
  calls: {
    time_tracking_section: 'Add timetracking',
  },
  meeting: {
    unlink_customer_warning: 'If you change the customer, the linked project and milestone will be unlinked.',
  },
  invoices: {
    status: {
      matched: 'Matched',
      outstanding: 'Outstanding',
    },
    department: 'Department',
    archived_department_book:
      'Invoices linked to an archived department cannot be booked. Please change the department before continuing.',
  },
  department: {
    filter: 'Filter on department',
    department: 'Department',
    select: 'Select a department',
    archived: 'Archived department',
  },
  work_orders: {
    choose_department: 'Choose department',
    archived_department: {
      send_message:
        'Work orders linked to an archived department cannot be sent. Please change the department before continuing.',
      finalize_message:
        'Work orders linked to an archived department cannot be finalized. Please change the department before continuing.',
    },
  },
  file_upload: {
    single_file_multiple_errors_message:
      "'.{{fileType}}' is not supported and we only allow file sizes up to 20mb. Adjust it to one of the file types listed on our knowledge base and reduce the file size",
    single_file_type_error_message:
      "‘.{{fileType}}’ isn’t supported. Adjust it to one of the file types listed on our knowledge base and you're good to go.",
    multiple_files_multiple_errors_message: {
      one: "'.{{fileType}}' is not supported and we only allow file sizes up to 20mb. Adjust it to one of the file types listed on our knowledge base and reduce the file size",
      other:
        'Multiple file types aren’t supported and we only allow file sizes up to 20mb. Adjust them to one of the file types listed on our knowledge base and reduce the file size. {{count}} files won’t be uploaded.',
    },
    multiple_file_types_error_message: {
      one: "‘.{{fileType}}’ isn’t supported. Adjust it to one of the file types listed on our knowledge base and you're good to go. {{fileName}} won't be uploaded",
      other:
        "‘{{fileTypes}}’ aren’t supported. Adjust them to one of the file types listed on our knowledge base and you're good to go. {{count}} files won't be uploaded",
    },
  },
}
